import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { fieldsOf } from '#/analytics/fieldsOf';
import { isDataDrivenSingleAction, isRecord, type DataDrivenSingleAction } from '#/navigation/actions/dataDrivenAction';

/** A push as the app keeps it. Read its action and message id with `getDataFromPushNotification`. */
export interface NotificationData {
  action?: unknown;
  itbl?: unknown;
  aps?: unknown;
  isSimulatorTestPush?: unknown;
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
