import { phoneStorage, type StoredFile } from './phoneStorage';

const mmkvFiles = phoneStorage.files;

/** The native half of the key-value stores: named files, unreadable without their key. */
export const mmkvFactory = {
  initializeMMKV() {},
  existsMMKV: (id: string) => mmkvFiles.has(id),
  deleteMMKV: (id: string) => mmkvFiles.delete(id),
  createMMKV({ id, encryptionKey }: { id: string; encryptionKey?: string }) {
    let file = mmkvFiles.get(id);
    if (!file || file.encryptionKey !== encryptionKey) file = { encryptionKey, values: new Map() };
    mmkvFiles.set(id, file);
    const { values } = file;
    const read = (type: string) => (key: string) => (typeof values.get(key) === type ? values.get(key) : undefined);
    return {
      values,
      getString: read('string'),
      getNumber: read('number'),
      getBoolean: read('boolean'),
      set: (key: string, value: unknown) => values.set(key, value),
      remove: (key: string) => values.delete(key),
      contains: (key: string) => values.has(key),
      getAllKeys: () => [...values.keys()],
      clearAll: () => values.clear(),
      importAllFrom: (other: StoredFile) => other.values.forEach((value, key) => values.set(key, value)),
    };
  },
};
