import { trackError } from '#/analytics/errors';
import { AsyncStorageInternal, COMMON_KEY_PREFIX, orNeutral } from '#/base/storage/asyncStorageInternal';

export { COMMON_KEY_PREFIX };

/** Names of app-wide values, stored under `COMMON_KEY_PREFIX` and the name. */
export const APP_STORAGE_KEYS = {
  storedAppAction: 'storedAppAction',
  storedNotificationData: 'storedNotificationData',
  appLaunchedFromGhostPush: 'appLaunchedFromGhostPush',
  enableNotificationsAttempted: 'enableNotificationsAttempted',
  useBiometricAuth: 'useBiometricAuth',
  availableBiometryType: 'availableBiometryType',
  showBioAuthReminders: 'showBioAuthReminders',
  hasBeenOpened: 'hasBeenOpened',
  lastOpenedNotificationMessageId: 'lastOpenedNotificationMessageId',
  hasViewedNotificationIconTooltip: 'hasViewedNotificationIconTooltip',
  hasViewedNotificationsHistory: 'hasViewedNotificationsHistory',
  lastViewSessionLargePersonalizationCTAModal: 'lastViewSessionLargePersonalizationCTAModal',
  lastViewSessionSmallPersonalizationCTAModal: 'lastViewSessionSmallPersonalizationCTAModal',
  lastRememberedEmail: 'lastRememberedEmail',
  relaunchCount: 'relaunchCount',
} as const;

const FAMILY = 'AppAsyncStorage';

/** App-wide values of the device. No operation fails: a failure is reported and reads as unset. */
export class AppAsyncStorage {
  /** The whole key of an app-wide value, as the queries that mirror it name it too. */
  static ensureCommonKeyPrefix(key: string): string {
    return AsyncStorageInternal.ensureCommonKeyPrefix(key);
  }

  static setItem(key: string, text: string): Promise<string | undefined> {
    return orReport('setItem', { key }, undefined, () => AsyncStorageInternal._setItem(key, text, FAMILY));
  }

  static getItem(key: string): Promise<string | null> {
    return orReport('getItem', { key }, null, () => AsyncStorageInternal._getItem(key, FAMILY));
  }

  static getString(key: string): Promise<string | null> {
    return orReport('getString', { key }, null, () => AsyncStorageInternal._getItem(key, FAMILY));
  }

  static setString(key: string, text: string): Promise<string | null> {
    return orReport('setString', { key }, null, () => AsyncStorageInternal._setItem(key, text, FAMILY));
  }

  /** False when unset. */
  static getBoolean(key: string): Promise<boolean> {
    return orReport('getBoolean', { key }, false, () => AsyncStorageInternal._getBoolean(key, FAMILY));
  }

  static setBoolean(key: string, value: boolean): Promise<boolean> {
    return orReport('setBoolean', { key }, false, () => AsyncStorageInternal._setBoolean(key, value, FAMILY));
  }

  /** Gives the text that was removed. */
  static removeItem(key: string): Promise<string | null> {
    return orReport('removeItem', { key }, null, () => AsyncStorageInternal._removeItem(key, FAMILY));
  }

  static removeItems(selection: Parameters<typeof AsyncStorageInternal._removeItems>[0]): Promise<string[]> {
    const details = { keyPrefix: selection.keyPrefix, hasFilter: Boolean(selection.filterFn) };
    return orReport('removeItems', details, [], () => AsyncStorageInternal._removeItems(selection, FAMILY));
  }

  /** What is known without waiting, for a query to start with. */
  static getCache(key: string): string | null | undefined {
    return AsyncStorageInternal._getCacheValue(key);
  }

  /** Forgets what is in memory; the device keeps it. */
  static clearCache(): void {
    AsyncStorageInternal.clearCache();
  }
}

function orReport<Value, Neutral>(operation: string, details: object, neutral: Neutral, work: () => Promise<Value>) {
  return orNeutral(neutral, work, (error) => trackError(new Error(`Error during ${operation}`), { ...details, error }));
}
