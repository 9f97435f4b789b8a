import { trackError } from '#/analytics/errors';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { UserStorage } from '#/base/storage/userStorage';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { iterableService } from './iterableService';
import { messageIdOf, type NotificationData } from './pushData';

/**
 * A push or a link that can't run yet, because nobody is signed in or the server is out of reach, waits on the device:
 * one of each, the newest.
 */
export interface HeldNavigation {
  storedNotification: NotificationData | null;
  storedDeepLink: DataDrivenAction | null;
}

export async function holdNavigation(notification?: NotificationData | null, deepLink?: DataDrivenAction | null) {
  if (notification) await AppAsyncStorage.setString(APP_STORAGE_KEYS.storedNotificationData, JSON.stringify(notification));
  if (deepLink) await AppAsyncStorage.setString(APP_STORAGE_KEYS.storedAppAction, JSON.stringify(deepLink));
}

/** Takes what waits out of the store. Never fails: what can't be read is reported and stays. */
export async function takeHeldNavigation(skipNotification = false, skipDeepLink = false): Promise<HeldNavigation> {
  const held: HeldNavigation = { storedNotification: null, storedDeepLink: null };
  try {
    if (!skipNotification) held.storedNotification = await take<NotificationData>(APP_STORAGE_KEYS.storedNotificationData);
    if (!skipDeepLink) held.storedDeepLink = await take<DataDrivenAction>(APP_STORAGE_KEYS.storedAppAction);
  } catch (error) {
    trackError(error);
  }
  return held;
}

/** What waited for one person is not for the next. */
export async function dropHeldNavigationOfOthers(userId: number) {
  const lastUserId = await UserStorage.getUserString('userId');
  if (!lastUserId || lastUserId === String(userId)) return;
  const messageId = messageIdOf(await AppAsyncStorage.removeItem(APP_STORAGE_KEYS.storedNotificationData));
  // The messaging client goes on offering the push until it counts as handled.
  if (typeof messageId === 'string') iterableService.setLastHandledMessageId(messageId);
  await AppAsyncStorage.removeItem(APP_STORAGE_KEYS.storedAppAction);
}

async function take<T>(key: string): Promise<T | null> {
  const text = await AppAsyncStorage.getString(key);
  if (!text) return null;
  const value: T = JSON.parse(text);
  await AppAsyncStorage.removeItem(key);
  return value;
}
