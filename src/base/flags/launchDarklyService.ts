import { setAmplitudeUserProperties } from '#/analytics/amplitude';
import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import type { BooleanFeatureFlag, StringFeatureFlag } from '#/base/flags/flagKeys';
import { deviceInfo } from '#/platform/deviceInfo';
import { flags } from '#/platform/flags';
import type { FlagClient, FlagContext, FlagReading } from '#/platform/flags/types';

let markReady: (ready: true) => void;
/** Settles when the flag client is registered, started or not. */
export const launchDarklyClientReady = new Promise<true>((resolve) => {
  markReady = resolve;
});

/** Holds the one flag client. Flags are evaluated for this device until the user is known. */
class LaunchDarklyService {
  private static instance: LaunchDarklyService | undefined;

  static getInstance(): LaunchDarklyService {
    return (LaunchDarklyService.instance ??= new LaunchDarklyService());
  }

  client: FlagClient | undefined;
  private starting: Promise<void> | undefined;

  /** Starts the client once in the life of the app. Never fails: a client that could not start gives the defaults. */
  start(): Promise<void> {
    this.starting ??= flags
      .start(anonymousContext())
      .catch(reportFailedStart)
      .then(() => this.setClientRef(flags));
    return this.starting;
  }

  setClientRef(client: FlagClient): void {
    this.client = client;
    markReady(true);
  }

  isClientInitialized(): boolean | undefined {
    return this.client?.isInitialized();
  }

  isOffline(): boolean | undefined {
    return this.client?.isOffline();
  }

  setOffline(): void {
    this.client?.setOffline();
  }

  setOnline(): void {
    this.client?.setOnline();
  }
}

export const launchDarklyService = LaunchDarklyService.getInstance();

/** The flag's value for the current user, or the default when there is none. Never fails. */
export function getBooleanFeatureVariant(key: BooleanFeatureFlag | undefined, defaultValue = false): Promise<boolean> {
  return valueOrDefault(readBooleanFlag, key, defaultValue);
}

export function getStringFeatureVariant(key: StringFeatureFlag | undefined, defaultValue = ''): Promise<string> {
  return valueOrDefault(readStringFlag, key, defaultValue);
}

export type ReadFlag<Value> = (key: string, defaultValue: Value) => FlagReading<Value>;

export const readBooleanFlag: ReadFlag<boolean> = (key, defaultValue) => flags.readBoolean(key, defaultValue);
export const readStringFlag: ReadFlag<string> = (key, defaultValue) => flags.readString(key, defaultValue);

/** Routing and logout go by these values: they neither fail nor wait for analytics. */
async function valueOrDefault<Value>(read: ReadFlag<Value>, key: string | undefined, defaultValue: Value): Promise<Value> {
  if (!key) return defaultValue;
  await launchDarklyService.start();
  try {
    const reading = read(key, defaultValue);
    recordReading(key, reading).catch(trackError);
    return reading.value;
  } catch (error) {
    trackError(error);
    return defaultValue;
  }
}

/** For screens: evaluates the flag and fails when the evaluation can't be recorded. */
export async function evaluateFlag<Value>(read: ReadFlag<Value>, key: string | undefined, defaultValue: Value): Promise<Value> {
  if (!key) return defaultValue;
  await launchDarklyService.start();
  const reading = read(key, defaultValue);
  await recordReading(key, reading);
  return reading.value;
}

async function recordReading(key: string, { value, errorKind }: FlagReading<unknown>): Promise<void> {
  if (!errorKind) return setAmplitudeUserProperties({ [`featureFlag_mobile_${key}`]: value });
  if (errorKind === 'FLAG_NOT_FOUND') {
    addSentryBreadcrumb({ message: `Flag not found for ${key}. Please ensure the flag exists.` });
  } else {
    trackError(new Error(`LaunchDarkly ${errorKind} flag: ${key}`), undefined, { reportToAmplitude: false });
  }
}

/** Evaluates flags for this user from now on, or for the device with "anon". */
export async function identifyUser(userId: number | string): Promise<void> {
  await launchDarklyService.start();
  if (flags.isInitialized()) {
    await flags.identify(userId === 'anon' ? anonymousContext() : { key: String(userId), ...deviceAttributes() });
    return;
  }
  addSentryBreadcrumb({
    type: 'warning',
    message: 'Skipped launch darkly identify call',
    data: { isInitialized: false, isOffline: flags.isOffline() },
  });
}

export function removeLaunchDarklyUser(): Promise<void> {
  return identifyUser('anon');
}

function anonymousContext(): FlagContext {
  return { key: `anonymous-${deviceInfo.uniqueId}`, anonymous: true, ...deviceAttributes() };
}

function deviceAttributes() {
  return {
    appVersion: deviceInfo.readableVersion,
    operatingSystem: 'android',
    operatingSystemVersion: deviceInfo.osVersion,
  };
}

function reportFailedStart(error: unknown): void {
  if (String(error).includes('LaunchDarkly SDK already initialized')) return;
  addSentryBreadcrumb({ type: 'error', message: String(error) });
  trackError(error);
}
