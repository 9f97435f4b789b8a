import { useEffect, useState } from 'react';

import { trackError } from '#/analytics/errors';
import type { BooleanFeatureFlag, StringFeatureFlag } from '#/base/flags/flagKeys';
import {
  evaluateFlag,
  launchDarklyService,
  readBooleanFlag,
  readStringFlag,
  type ReadFlag,
} from '#/base/flags/launchDarklyService';
import { useAsyncEffect } from '#/base/useAsyncEffect';
import { flags } from '#/platform/flags';

/** The flag as it was when the screen appeared, or at the last `refresh`; the default until it is evaluated. */
export function useBooleanFeatureFlag(key: BooleanFeatureFlag | undefined, defaultValue = false) {
  return useFlag(readBooleanFlag, key, defaultValue);
}

export function useStringFeatureFlag(key: StringFeatureFlag | undefined, defaultValue = '') {
  return useFlag(readStringFlag, key, defaultValue);
}

/** Follows the flag's changes while the screen is there. */
export function useLiveBooleanFeatureFlag(key: BooleanFeatureFlag | undefined, defaultValue = false) {
  const flag = useFlag(readBooleanFlag, key, defaultValue);
  const { refresh } = flag;

  useAsyncEffect(
    async (isCurrent) => {
      if (!key) return undefined;
      await launchDarklyService.start();
      return isCurrent() ? flags.onChange(key, refresh) : undefined;
    },
    (stopListening) => stopListening?.(),
    [key],
  );
  return flag;
}

/** Starts the flag client; used once, by the app's root. */
export function useLaunchDarkly(): void {
  useEffect(() => {
    void launchDarklyService.start();
  }, []);
}

function useFlag<Value>(read: ReadFlag<Value>, key: string | undefined, defaultValue: Value) {
  const [flagValue, setFlagValue] = useState(defaultValue);
  const [loading, setLoading] = useState(true);
  const [refreshes, setRefreshes] = useState(0);

  useAsyncEffect(
    async (isCurrent) => {
      setLoading(true);
      const value = await evaluateFlag(read, key, defaultValue).catch(reportAndKeep);
      if (!isCurrent()) return;
      if (value !== undefined) setFlagValue(value);
      setLoading(false);
    },
    [key, defaultValue, refreshes],
  );
  return { flagValue, loading, refresh: () => setRefreshes((count) => count + 1) };
}

function reportAndKeep(error: unknown): undefined {
  trackError(error);
}
