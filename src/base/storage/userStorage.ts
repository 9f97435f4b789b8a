/*
 * Keeps strings, numbers and booleans of the current user under one shared key prefix, so that
 * they can all be removed together. The public setters and getters go through `orReport`, which
 * pairs each operation with its neutral value and an error report. `setUserId` has to run when a
 * user is known: it compares the id with the stored one, and for another user it clears the old
 * values before it writes the new id.
 */
import { trackError } from '#/analytics/errors';
import { invalidateQueries } from '#/base/queries/queryClient';
import { AsyncStorageInternal, orNeutral } from '#/base/storage/asyncStorageInternal';

const COMMON_USER_KEY_PREFIX = '@ZRV:USER:';
const FAMILY = 'UserStorage';
const USER_ID = 'userId';

/** The whole key of a value that belongs to the signed-in user. */
export function ensureUserStorageKeyPrefix(name: string): string {
  return name.startsWith(COMMON_USER_KEY_PREFIX) ? name : COMMON_USER_KEY_PREFIX + name;
}

/** Values of one user on this device. A logout leaves them; they go when another user's id is set. */
export class UserStorage {
  static setUserId(id: string | number | null | undefined): Promise<void> {
    return orReport('setUserId', undefined, async () => {
      // Ids are compared as text, so 42 and a stored "42" are the same user. A missing, empty or
      // zero id changes nothing.
      if (!id || String(id) === (await this.read(USER_ID))) return;
      // The id lies under the same prefix as the data, so it must be written after the removal.
      // When the removal fails, the write is skipped and the next call tries again.
      await this.removeUserData();
      void invalidateQueries([FAMILY]);
      await this.write(USER_ID, String(id));
    });
  }

  static setUserString(name: string, text: string): Promise<string | undefined> {
    return orReport('setUserString', undefined, () => this.write(name, text));
  }

  static getUserString(name: string): Promise<string | null> {
    return orReport('getUserString', null, () => this.read(name));
  }

  static setUserNumber(name: string, value: number): Promise<number | undefined> {
    return orReport('setUserNumber', undefined, async () => Number(await this.write(name, String(value))));
  }

  static getUserNumber(name: string): Promise<number | null> {
    return orReport('getUserNumber', null, async () => {
      const text = await this.read(name);
      // The null check comes first because `Number(null)` is 0, which would look like a stored
      // zero.
      return text === null ? null : Number(text);
    });
  }

  static setUserBoolean(name: string, value: boolean): Promise<boolean | undefined> {
    return orReport('setUserBoolean', undefined, () => AsyncStorageInternal._setBoolean(ensureUserStorageKeyPrefix(name), value, FAMILY));
  }

  /** False when unset. */
  static getUserBoolean(name: string): Promise<boolean | null> {
    return orReport('getUserBoolean', null, () => AsyncStorageInternal._getBoolean(ensureUserStorageKeyPrefix(name), FAMILY));
  }

  static removeUserItem(name: string): Promise<string | null> {
    return orReport('removeUserItem', null, () => AsyncStorageInternal._removeItem(ensureUserStorageKeyPrefix(name), FAMILY));
  }

  /** Fails when the store does, so that nobody gets to see values of the user before. */
  static removeUserData(): Promise<string[]> {
    // Not wrapped in `orReport`: `setUserId` relies on the rejection to stop before the new id is
    // written.
    return AsyncStorageInternal._removeItems({ keyPrefix: COMMON_USER_KEY_PREFIX }, FAMILY);
  }

  private static read(name: string): Promise<string | null> {
    return AsyncStorageInternal._getItem(ensureUserStorageKeyPrefix(name), FAMILY);
  }

  private static write(name: string, text: string): Promise<string> {
    return AsyncStorageInternal._setItem(ensureUserStorageKeyPrefix(name), text, FAMILY);
  }
}

function orReport<Value, Neutral>(operation: string, neutral: Neutral, work: () => Promise<Value>) {
  return orNeutral(neutral, work, (error) =>
    trackError(`Error during ${operation}`, { cause: error }, { reportToAmplitude: false }),
  );
}
