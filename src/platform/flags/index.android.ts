import type { LDContext, ReactNativeLDClient } from '@launchdarkly/react-native-client-sdk';

import { buildSettings } from '../buildSettings';
import { localFlags } from './local';
import type { FlagClient, FlagContext, FlagReading } from './types';

const key = buildSettings.RN_LAUNCHDARKLY_MOBKEY;

const START_LIMIT_S = 5;

let client: ReactNativeLDClient | undefined;

const launchDarklyFlags: FlagClient = {
  async start(context) {
    const { AutoEnvAttributes, ReactNativeLDClient } = await import('@launchdarkly/react-native-client-sdk');
    client = new ReactNativeLDClient(key, AutoEnvAttributes.Enabled, { debug: false });
    await client.identify(userContext(context), { timeout: START_LIMIT_S });
  },
  readBoolean: (flag, defaultValue) => reading(client?.boolVariationDetail(flag, defaultValue), defaultValue),
  readString: (flag, defaultValue) => reading(client?.stringVariationDetail(flag, defaultValue), defaultValue),
  identify: async (context) => client?.identify(userContext(context), { timeout: START_LIMIT_S }),
  isInitialized: () => client !== undefined,
  isOffline: () => client?.isOffline() ?? false,
  setOffline: () => void client?.setConnectionMode('offline'),
  setOnline: () => void client?.setConnectionMode('streaming'),
  onChange(flag, listener) {
    client?.on(`change:${flag}`, listener);
    return () => client?.off(`change:${flag}`, listener);
  },
};

export const flags = key ? launchDarklyFlags : localFlags;

const userContext = (context: FlagContext): LDContext => ({ kind: 'user', ...context });

interface Evaluation<Value> {
  value: Value;
  reason?: { errorKind?: string } | null;
}

function reading<Value>(detail: Evaluation<Value> | undefined, defaultValue: Value): FlagReading<Value> {
  if (!detail) return { value: defaultValue, errorKind: 'CLIENT_NOT_READY' };
  return { value: detail.value, errorKind: detail.reason?.errorKind };
}
