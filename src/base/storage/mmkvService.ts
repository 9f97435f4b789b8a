import { trackError } from '#/analytics/errors';
import { openKeyValueStore } from '#/platform/keyValueStore';

interface StoreRules {
  /** For what holds tokens, the profile or something about the person's health. */
  isEncrypted: boolean;
  /** Everything else is emptied by a logout, and when a start or a sign-in finds somebody's data without them. */
  outlivesLogout: boolean;
}

/** Every named store. Two of the names end in a blank, and always have on the devices in use. */
const STORES = {
  'mmkv.default': { isEncrypted: false, outlivesLogout: true },
  'query-client': { isEncrypted: true, outlivesLogout: false },
  'user-storage': { isEncrypted: true, outlivesLogout: false },
  'onboarding-data': { isEncrypted: true, outlivesLogout: false },
  'pre-registration': { isEncrypted: true, outlivesLogout: true },
  'unsent-answers': { isEncrypted: true, outlivesLogout: true },
  // A sign-in under way needs these: the logout empties them in steps of their own.
  'auth-refresh': { isEncrypted: true, outlivesLogout: true },
  amplify: { isEncrypted: true, outlivesLogout: true },
  'auth-method ': { isEncrypted: false, outlivesLogout: true },
  'bio-auth ': { isEncrypted: false, outlivesLogout: true },
  'has-logged-in': { isEncrypted: false, outlivesLogout: true },
  'last-used-email': { isEncrypted: false, outlivesLogout: true },
  'app-status': { isEncrypted: false, outlivesLogout: true },
  'app-open': { isEncrypted: false, outlivesLogout: true },
  iterable: { isEncrypted: false, outlivesLogout: true },
  marketing: { isEncrypted: true, outlivesLogout: true },
  'user-consent': { isEncrypted: false, outlivesLogout: true },
  'location-service': { isEncrypted: false, outlivesLogout: true },
} satisfies Record<string, StoreRules>;

export type KeyValueStoreId = keyof typeof STORES;

const isStoreId = (name: string): name is KeyValueStoreId => Object.hasOwn(STORES, name);

type KeyValueStore = ReturnType<typeof openKeyValueStore>;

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
    const storage = openKeyValueStore(storeId, { encrypted: STORES[storeId].isEncrypted });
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

  /** For a logout: empties every store of the person who leaves. */
  clearPersonalStores(): void {
    for (const id of Object.keys(STORES).filter(isStoreId)) if (!STORES[id].outlivesLogout) this.clearAll(id);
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
