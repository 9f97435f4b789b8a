import { trackError } from '#/analytics/errors';
import { trackPerformanceEvent } from '#/analytics/events';
import { appGuardChecksComplete, startState } from '#/base/signals';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { iterableService } from '#/notifications/iterableService';
import { getDataFromPushNotification, type NotificationData } from '#/notifications/pushData';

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
  if (!startState.hasFailedAppGuardChecks) await setAppLoadingAsync(true);
  await appLifecycleService.reloadUserAndNavigateFromNotification(notification);
}

