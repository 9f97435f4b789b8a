import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent, trackPerformanceEvent } from '#/analytics/events';
import { fieldsOf } from '#/analytics/fieldsOf';
import { appGuardChecksComplete } from '#/base/signals';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { isDataDrivenSingleAction, isRecord, type DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';
import { iterableService, type NotificationData } from '#/notifications/iterableService';

import { appLifecycleService } from '../lifecycle/appLifecycleService';

/** Message ids of the pushes being handled right now: more than one listener hears of an opened push. */
const inHand = new Set<string>();

/** Takes the user where a push leads, once for each push. One that can't run yet is stored for later. Never fails. */
export async function checkAndHandleNotification(notification: NotificationData): Promise<void> {
  const startedAt = performance.now();
  try {
    const messageId = unhandledMessageId(notification);
    if (messageId !== undefined) {
      inHand.add(messageId);
      await handlePush(notification).finally(() => inHand.delete(messageId));
    }
  } catch (error) {
    trackError(error);
    void setAppLoadingAsync(false);
  }
  void trackPerformanceEvent('checkAndHandleNotification', performance.now() - startedAt);
}

/** Nothing for a push without a proper id, and for one that has been handled or is in hand. */
function unhandledMessageId(notification: NotificationData): string | undefined {
  const { messageId } = getDataFromPushNotification(notification).iterableData;
  const lastHandledId: unknown = iterableService.getLastHandledMessageId();
  if (typeof messageId !== 'string') {
    trackError('Current notification message id is not a string');
  } else if (lastHandledId !== undefined && typeof lastHandledId !== 'string') {
    trackError('Last handled notification message id is not undefined or a string');
  } else if (messageId !== lastHandledId && !inHand.has(messageId)) {
    return messageId;
  }
  return undefined;
}

async function handlePush(notification: NotificationData): Promise<void> {
  await appGuardChecksComplete;
  // After a failed version check the service repeats it first, with its screen in view; the push waits if it fails again.
  if (!appLifecycleService.hasFailedAppGuardChecks) await setAppLoadingAsync(true);
  await appLifecycleService.reloadUserAndNavigateFromNotification(notification);
}

/** A push's action must be a single one. What is no action is reported and must not run. */
export function checkAppAction(
  action: unknown,
  notification: NotificationData,
  appState: string,
): action is DataDrivenSingleAction {
  if (isDataDrivenSingleAction(action)) return true;
  logAnalyticsEvent('PushNotifications-Notification-Error', {
    notification,
    exception: 'Deep link action is invalid.',
    app_state_on_open: appState,
    user_interaction: true,
  });
  const details = { notification, message: 'Invalid deep link action.', action, appState };
  trackError(new Error(JSON.stringify(details)), undefined, { reportToAmplitude: false });
  return false;
}

export function getDataFromPushNotification({ action, itbl }: NotificationData): {
  actionData: unknown;
  iterableData: Record<string, unknown>;
} {
  const iterableData = parseJsonIfNecessary(itbl);
  return { actionData: parseJsonIfNecessary(action), iterableData: isRecord(iterableData) ? iterableData : {} };
}

/** The message id of a push in whatever form it came; nothing when it has none. */
export function messageIdOf(push: unknown): unknown {
  try {
    const { itbl } = fieldsOf(parseJsonIfNecessary(push));
    return getDataFromPushNotification({ itbl }).iterableData.messageId;
  } catch {
    return undefined;
  }
}

/** Ghost pushes are for the messaging service alone: nothing is shown and nothing runs. */
export function isGhostPush({ itbl }: NotificationData): boolean {
  return !itbl || getDataFromPushNotification({ itbl }).iterableData.isGhostPush === true;
}

/** Throws on text that is no JSON. */
export function parseJsonIfNecessary(value: unknown): unknown {
  return typeof value === 'string' ? JSON.parse(value) : value;
}
