/** A named store on the device whose reads and writes finish at once. Reading a value as another kind gives nothing. */
export interface KeyValueStore {
  getString(key: string): string | undefined;
  getNumber(key: string): number | undefined;
  getBoolean(key: string): boolean | undefined;
  set(key: string, value: string | number | boolean): void;
  delete(key: string): void;
  contains(key: string): boolean;
  getAllKeys(): string[];
  clearAll(): void;
}

export interface KeyValueStoreOptions {
  /**
   * Keeps the content encrypted at rest. Content written before the store was encrypted is still read, and is written
   * back encrypted; content that can't be decrypted counts as absent.
   */
  encrypted?: boolean;
}

/** Opens the store with exactly this id: blanks at its end count. */
export type OpenKeyValueStore = (id: string, options?: KeyValueStoreOptions) => KeyValueStore;
