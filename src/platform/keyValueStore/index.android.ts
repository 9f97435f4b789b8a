import { createMMKV, deleteMMKV, existsMMKV, type MMKV } from 'react-native-mmkv';

import { storedKey } from '../secureStore/storedKey';
import type { OpenKeyValueStore } from './types';

export const openKeyValueStore: OpenKeyValueStore = (id, { encrypted = false } = {}) => {
  const store = encrypted ? openEncrypted(id) : createMMKV({ id });
  return {
    getString: (key) => store.getString(key),
    getNumber: (key) => store.getNumber(key),
    getBoolean: (key) => store.getBoolean(key),
    set: (key, value) => store.set(key, value),
    delete: (key) => void store.remove(key),
    contains: (key) => store.contains(key),
    getAllKeys: () => store.getAllKeys(),
    clearAll: () => store.clearAll(),
  };
};

/**
 * The store's file has a name that is lost together with its key: without them the store begins empty. Content that lies
 * in clear under the store's own name moves over.
 */
function openEncrypted(id: string): MMKV {
  const store = createMMKV({
    id: `${id}.${storedKey('stores-name')}`,
    encryptionKey: storedKey('stores'),
    encryptionType: 'AES-256',
  });
  if (existsMMKV(id)) {
    store.importAllFrom(createMMKV({ id }));
    deleteMMKV(id);
  }
  return store;
}
