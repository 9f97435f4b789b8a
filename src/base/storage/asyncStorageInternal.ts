import { addSentryBreadcrumb } from '#/analytics/errors';
import { invalidateQueries, setQueryData } from '#/base/queries/queryClient';
import { asyncStore } from '#/platform/asyncStore';

/** Every key of the app in the asynchronous store begins with it. */
export const COMMON_KEY_PREFIX = '@ZRV:';

/** First element of the query keys that mirror stored values: a screen sees a new value as soon as it is written. */
type Family = 'AppAsyncStorage' | 'UserStorage';

interface Selection {
  keyPrefix?: string;
  /** Gets each key without "@ZRV:". Not asked when there is a key prefix. */
  filterFn?: (key: string) => boolean | Promise<boolean>;
}

/** Keys of earlier versions, moved at their first read. */
const LEGACY_KEYS = ['enableNotificationsAttempted', 'hasBeenOpened'];

/** What `AppAsyncStorage` and `UserStorage` share. The values lie under prefixed keys, and once read also in memory. */
export class AsyncStorageInternal {
  private static memory = new Map<string, string | null>();
  /** Counts writes and removals: a read that one of them has overtaken is not remembered. */
  private static changes = 0;

  static ensureCommonKeyPrefix(key: string): string {
    return key.startsWith(COMMON_KEY_PREFIX) ? key : COMMON_KEY_PREFIX + key;
  }

  static async _setItem(key: string, text: string, family: Family): Promise<string> {
    const fullKey = this.ensureCommonKeyPrefix(key);
    this.changes += 1;
    this.memory.set(fullKey, text);
    await asyncStore.setItem(fullKey, text);
    setQueryData([family, fullKey], text);
    void invalidateQueries([family, fullKey]);
    return text;
  }

  static async _getItem(key: string, family: Family): Promise<string | null> {
    const fullKey = this.ensureCommonKeyPrefix(key);
    const known = this.memory.get(fullKey);
    if (known) return known;
    const { changes } = this;
    const text = (await asyncStore.getItem(fullKey)) || (await this.moveLegacyItem(key, family));
    if (changes === this.changes) this.memory.set(fullKey, text);
    return text;
  }

  private static async moveLegacyItem(key: string, family: Family): Promise<string | null> {
    const text = LEGACY_KEYS.includes(key) ? await asyncStore.getItem(key) : null;
    if (!text) return null;
    await this._setItem(key, text, family);
    await asyncStore.removeItem(key);
    return text;
  }

  static async _getBoolean(key: string, family: Family): Promise<boolean> {
    const text = await this._getItem(key, family);
    if (text && text !== 'true' && text !== 'false') {
      addSentryBreadcrumb({ message: 'Could not not parse to a boolean', data: { key, text } });
    }
    return text === 'true';
  }

  static async _setBoolean(key: string, value: boolean, family: Family): Promise<boolean> {
    await this._setItem(key, String(value), family);
    return value;
  }

  /** Gives the text that was removed. */
  static async _removeItem(key: string, family: Family): Promise<string | null> {
    const fullKey = this.ensureCommonKeyPrefix(key);
    const text = this.memory.get(fullKey) || (await asyncStore.getItem(fullKey));
    this.forget([fullKey]);
    await asyncStore.removeItem(fullKey);
    if (LEGACY_KEYS.includes(key)) await asyncStore.removeItem(key);
    void invalidateQueries([family]);
    return text;
  }

  /** Gives the full keys that were removed. Without a prefix or a filter none are. */
  static async _removeItems({ keyPrefix, filterFn }: Selection, family: Family): Promise<string[]> {
    const keys = (await asyncStore.getAllKeys()).filter((key) => key.startsWith(COMMON_KEY_PREFIX));
    const selected = keyPrefix
      ? keys.filter((key) => key.startsWith(this.ensureCommonKeyPrefix(keyPrefix)))
      : await filterAsync(keys, filterFn);
    await asyncStore.multiRemove(selected);
    this.forget(selected);
    void invalidateQueries([family]);
    return selected;
  }

  private static forget(fullKeys: string[]): void {
    this.changes += 1;
    fullKeys.forEach((key) => this.memory.delete(key));
  }

  static _getCacheValue(key: string): string | null | undefined {
    return this.memory.get(this.ensureCommonKeyPrefix(key));
  }

  static clearCache(): void {
    this.memory.clear();
  }
}

async function filterAsync(keys: string[], filterFn: Selection['filterFn']): Promise<string[]> {
  if (!filterFn) return [];
  const answers = await Promise.all(keys.map((key) => filterFn(key.slice(COMMON_KEY_PREFIX.length))));
  return keys.filter((_key, index) => answers[index]);
}

/** What the work gives or, when it fails, the neutral value. */
export async function orNeutral<Value, Neutral>(
  neutral: Neutral,
  work: () => Promise<Value>,
  report: (error: unknown) => void,
): Promise<Value | Neutral> {
  try {
    return await work();
  } catch (error) {
    report(error);
    return neutral;
  }
}
