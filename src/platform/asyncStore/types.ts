/** One namespace of text values on the device. An absent value reads as null. */
export interface AsyncStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  getAllKeys(): Promise<readonly string[]>;
  multiGet(keys: readonly string[]): Promise<readonly (readonly [key: string, value: string | null])[]>;
  multiRemove(keys: readonly string[]): Promise<void>;
}
