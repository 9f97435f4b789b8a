import { useQuery } from '#/base/queries/useQuery';
import { ensureUserStorageKeyPrefix, UserStorage } from '#/base/storage/userStorage';

/** Text kept for the signed-in user; undefined while the first read runs, null when unset. */
export function useUserStorage(name: string): string | null | undefined {
  return useUserValue<string | null>(name, () => UserStorage.getUserString(name));
}

/** The default shows until the value is read, and after a write until it is read again. */
export function useUserStorageBoolean(name: string, defaultValue = false): boolean {
  const value = useUserValue<unknown>(name, () => UserStorage.getUserBoolean(name));
  return typeof value === 'boolean' ? value : defaultValue;
}

/** Null when unset or when what is stored is no number. */
export function useUserStorageNumber(name: string): number | null | undefined {
  // After a write the query holds the text until it is read again.
  const value = useUserValue<unknown>(name, async () => numberOrNull(await UserStorage.getUserNumber(name)));
  return value === undefined ? undefined : numberOrNull(value);
}

/** NaN differs from itself: a query that held it would draw its screen for ever. */
function numberOrNull(value: unknown): number | null {
  return value === null || Number.isNaN(Number(value)) ? null : Number(value);
}

function useUserValue<Value>(name: string, read: () => Promise<Value>): Value | undefined {
  return useQuery(['UserStorage', ensureUserStorageKeyPrefix(name)], read, { keepPreviousData: true }).data;
}
