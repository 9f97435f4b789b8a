import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { openKeyValueStore } from '#/platform/keyValueStore';

import { DAY_MILLIS } from '../time';
import { copiedAtKey, COPY_KEYS } from './copyKeys';

/** What the device keeps of the signed-in user, so that a start can route at once. Emptied at sign-in and logout. */
export const userServiceStorage = openKeyValueStore('user-storage', { encrypted: true });

type UserCopy = keyof typeof COPY_KEYS;

export function storeCopy(copy: UserCopy, data: unknown): void {
  try {
    userServiceStorage.set(COPY_KEYS[copy], JSON.stringify(data));
    userServiceStorage.set(copiedAtKey(copy), Date.now());
  } catch (error) {
    // A full device must not cost anybody their session.
    trackError(error);
  }
}

export function deleteCopy(copy: UserCopy): void {
  userServiceStorage.delete(COPY_KEYS[copy]);
  userServiceStorage.delete(copiedAtKey(copy));
}

/** Undefined when there is none, when it is older than a day or when it can't be read. */
export function readCopy(copy: UserCopy): unknown {
  const text = userServiceStorage.getString(COPY_KEYS[copy]);
  if (!text || !isCopyFresh(copy)) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    addSentryBreadcrumb({ type: 'error', message: `Could not parse ${COPY_KEYS[copy]}` });
    return undefined;
  }
}

export function isCopyFresh(copy: UserCopy): boolean {
  return isLessThanADayAgo(copiedAtKey(copy));
}

/** Whether the user answered the daily mood question within the last day. */
export function hasAnsweredMoodModalToday(): boolean {
  return isLessThanADayAgo('latest-mood-tracker-modal-feeling-timestamp');
}

function isLessThanADayAgo(stampKey: string): boolean {
  const stamp = userServiceStorage.getNumber(stampKey);
  return stamp !== undefined && Date.now() - stamp <= DAY_MILLIS;
}
