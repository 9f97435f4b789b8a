import { trackError } from '#/analytics/errors';
import { openKeyValueStore } from '#/platform/keyValueStore';

/** Ids of the named stores. Two of them end in a blank, and always have on the devices in use. */
export type KeyValueStoreId =
  | 'mmkv.default'
  | 'query-client'
  | 'user-storage'
  | 'auth-refresh'
  | 'app-status'
  | 'app-open'
  | 'marketing'
  | 'user-consent'
  | 'iterable'
  | 'amplify'
  | 'auth-method '
  | 'bio-auth '
  | 'has-logged-in'
  | 'last-used-email'
  | 'pre-registration'
  | 'onboarding-data'
  | 'location-service';

type KeyValueStore = ReturnType<typeof openKeyValueStore>;

/** Stores that hold tokens or the profile. */
const ENCRYPTED_STORES: ReadonlySet<KeyValueStoreId> = new Set(['query-client', 'user-storage', 'auth-refresh', 'amplify']);

const DEFAULT_STORE_ID = 'mmkv.default';

/** Opens each named store once and hands out that instance. */
class MMKVService {
  private static instance: MMKVService | undefined;

  static getInstance(): MMKVService {
    return (MMKVService.instance ??= new MMKVService());
  }

  readonly storageInstances = new Map<KeyValueStoreId, KeyValueStore>();
  readonly defaultStorage = this.getStorage();

  getStorage(id?: KeyValueStoreId | ''): KeyValueStore {
    const storeId = id || DEFAULT_STORE_ID;
    const opened = this.storageInstances.get(storeId);
    if (opened) return opened;
    const storage = openKeyValueStore(storeId, { encrypted: ENCRYPTED_STORES.has(storeId) });
    this.storageInstances.set(storeId, storage);
    return storage;
  }

  contains(key: string, id?: KeyValueStoreId): boolean {
    return this.getStorage(id).contains(key);
  }

  getAllKeys(id?: KeyValueStoreId): string[] {
    return this.getStorage(id).getAllKeys();
  }

  delete(key: string, id?: KeyValueStoreId): void {
    this.getStorage(id).delete(key);
  }

  clearAll(id?: KeyValueStoreId): void {
    this.getStorage(id).clearAll();
  }
}

export const mmkvService = MMKVService.getInstance();

/** Holds the refresh token of a one-time-code sign-in and the time of the last refresh. */
export const mmkvAuthRefreshStorage = mmkvService.getStorage('auth-refresh');

export const { storageInstances } = mmkvService;

/** Typed reads and writes over one named store. Absent values read as null. */
export class MmkvCache {
  readonly storageName: string;

  constructor(readonly id?: KeyValueStoreId) {
    this.storageName = id ?? DEFAULT_STORE_ID;
  }

  getString(key: string): string | null {
    return mmkvService.getStorage(this.id).getString(key) ?? null;
  }

  getBoolean(key: string): boolean | null {
    return mmkvService.getStorage(this.id).getBoolean(key) ?? null;
  }

  getNumber(key: string): number | null {
    return mmkvService.getStorage(this.id).getNumber(key) ?? null;
  }

  getObject(key: string): unknown {
    const text = this.getString(key);
    if (!text) return null;
    try {
      return JSON.parse(text);
    } catch (error) {
      trackError(`Error parsing JSON for key "${key}" in ${this.storageName} storage. Returning null.`, { error });
      return null;
    }
  }

  setValue(key: string, value: string | number | boolean | object | null): void {
    mmkvService.getStorage(this.id).set(key, typeof value === 'object' ? JSON.stringify(value) : value);
  }
}
