import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { fieldsOf } from '#/analytics/fieldsOf';
import { apiClient, hasCognitoTokensSet } from '#/base/api/apiClient';
import { identityGuard } from '#/base/api/identityEpoch';
import { getZrvRefreshToken } from '#/base/session/emailCodeTokens';
import { hasSession } from '#/base/session/session';
import { startState } from '#/base/signals';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { mmkvService } from '#/base/storage/mmkvService';
import { UserStorage } from '#/base/storage/userStorage';
import { fulfillWithTimeLimit } from '#/base/time';
import { isDataDrivenAction, type DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { messaging } from '#/platform/messaging';

import { isGhostPush, messageIdOf, type NotificationData, parseJsonIfNecessary } from './pushData';
import { takeHeldNavigation } from './heldNavigation';

export interface PushPayloadResult {
  payload?: NotificationData;
  isGhostPayload: boolean;
}

export interface PushPayloadOptions {
  /** Longest wait for the messaging client, in ms. After it there is no push, and a stored one stays stored. */
  waitAtMost?: number;
}

const NO_PUSH: PushPayloadResult = { isGhostPayload: false };
const LAST_HANDLED_KEY = 'last-handled-notification-message-id';

let announceReady: (ready: true) => void;
/** Settles once the messaging client has started; never when it can't. */
export const iterableClientReady = new Promise<true>((resolve) => {
  announceReady = resolve;
});

export class IterableService {
  private handledSinceStart?: string;

  async initializeIterableClient(): Promise<void> {
    try {
      await messaging.start(getIterableJWT);
      announceReady(true);
    } catch (error) {
      trackError(error);
    }
  }

  /** Says whom messages are for; nobody without an e-mail. */
  async setEmail(email?: string | null, withToken = false): Promise<void> {
    const isSamePerson = identityGuard();
    const token = withToken ? await getIterableJWT() : null;
    if (isSamePerson()) messaging.setEmail(email ?? null, token);
  }

  updateEmail(email: string): void {
    messaging.updateEmail(email);
  }

  trackEvent(name: string, data: Record<string, unknown> = {}): void {
    messaging.trackEvent(name, data);
  }

  getLastHandledMessageId(): string | undefined {
    return mmkvService.getStorage('iterable').getString(LAST_HANDLED_KEY);
  }

  setLastHandledMessageId(messageId: string): void {
    this.handledSinceStart = messageId;
    mmkvService.getStorage('iterable').set(LAST_HANDLED_KEY, messageId);
  }

  /**
   * The push that the app was opened with, or else the one stored for later, which is taken out of the store. A push that
   * was handled before counts as none, and one that waits for a sign-in goes on waiting until there is a session.
   */
  async getLastPushPayload({ waitAtMost }: PushPayloadOptions = {}): Promise<PushPayloadResult> {
    const opened = await readOpenedPush(waitAtMost);
    if (opened === TIME_IS_UP) return NO_PUSH;

    const fresh = this.wasHandledBefore(opened) ? undefined : opened;
    if (await waitsForSignIn(fresh)) return NO_PUSH;
    if (fresh) {
      await AppAsyncStorage.removeItem(APP_STORAGE_KEYS.storedNotificationData);
      return readPush(fresh);
    }
    const { storedNotification } = await takeHeldNavigation(false, true);
    return storedNotification ? readPush(storedNotification) : NO_PUSH;
  }

  /** Start-up must still hear of a push that was handled beside it, or it would route the user away from its target. */
  private wasHandledBefore(push: unknown): boolean {
    const messageId = messageIdOf(push);
    if (messageId === undefined || messageId !== this.getLastHandledMessageId()) return false;
    return messageId !== this.handledSinceStart || startState.appMounting === 'finished';
  }
}

export const iterableService = new IterableService();

export function isNotificationDataWithAction(value: unknown): value is { action: DataDrivenAction } {
  return typeof value === 'object' && value !== null && 'action' in value && isDataDrivenAction(value.action);
}

const TIME_IS_UP = Symbol('The messaging client did not answer in time');

/** The client goes on answering with the same push until another one is opened. */
async function readOpenedPush(waitAtMost?: number): Promise<unknown> {
  const answer = iterableClientReady.then(() => messaging.getLastPushPayload());
  return waitAtMost === undefined ? answer : fulfillWithTimeLimit(waitAtMost, answer, TIME_IS_UP);
}

async function waitsForSignIn(fresh: unknown): Promise<boolean> {
  const stored = await AppAsyncStorage.getString(APP_STORAGE_KEYS.storedNotificationData);
  if (!stored) return false;
  const isStoredOne = !fresh || messageIdOf(fresh) === messageIdOf(stored);
  return isStoredOne && !(await hasSession());
}

function readPush(raw: unknown): PushPayloadResult {
  const notificationData = parsePushPayload(raw);
  if (!notificationData) {
    trackError('A notification was sent to a device with an unrecognizable payload', { notificationData });
    return NO_PUSH;
  }
  if (isGhostPush(notificationData)) {
    addSentryBreadcrumb({ message: 'A ghost push was sent to the device', data: { notificationData } });
    return { isGhostPayload: true };
  }
  if (notificationData.action && !isNotificationDataWithAction(notificationData)) {
    trackError('A notification was sent to a device without a valid action', {
      notificationData,
      typeofNotificationData: typeof notificationData,
      typeofNotificationDataAction: typeof notificationData.action,
    });
  }
  return { payload: notificationData, isGhostPayload: false };
}

function parsePushPayload(raw: unknown): NotificationData | undefined {
  if (typeof raw !== 'object') {
    trackError('Error parsing payload from iterable notification', { error: 'Payload not an object', actualType: typeof raw });
    return undefined;
  }
  try {
    const { action, itbl, aps, isSimulatorTestPush } = fieldsOf(raw);
    const parsed = {
      action: parseJsonIfNecessary(action),
      itbl: parseJsonIfNecessary(itbl),
      aps: parseJsonIfNecessary(aps),
      isSimulatorTestPush: parseJsonIfNecessary(isSimulatorTestPush),
    };
    if (!isNotificationDataWithAction(parsed.action)) return parsed;
    trackError('Error parsing action out of iterable payload', { action: parsed.action, type: typeof parsed.action });
  } catch (error) {
    trackError('Error parsing payload from iterable notification', { error });
  }
  return undefined;
}

const NO_SESSION = 'Attempted to get an Iterable JWT without a Cognito session.';

/** The messaging client asks for this whenever it needs a new token. */
async function getIterableJWT(): Promise<string | null> {
  const userId = await UserStorage.getUserString('userId');
  if (!userId || !(hasCognitoTokensSet() || getZrvRefreshToken())) {
    addSentryBreadcrumb({ message: NO_SESSION });
    logEvent('IterableSDK-GetJWT-Error', { internal_error: NO_SESSION, cognito_session_present: false });
    return null;
  }
  try {
    const { data } = await apiClient.get<string>('/users/iterableJWT');
    return data;
  } catch (error) {
    logEvent('IterableSDK-GetJWT-Error', { cognito_session_present: true });
    trackError(error);
    return null;
  }
}
