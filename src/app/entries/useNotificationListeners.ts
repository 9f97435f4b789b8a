import { useEffect } from 'react';

import { trackError } from '#/analytics/errors';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { iterableService } from '#/notifications/iterableService';
import { onNotificationReceived } from '#/platform/notifications';

import { checkAndHandleNotification } from './handleNotification';

/** Handles each push that is opened while the app runs. Used once, by the app's root. */
export function useNotificationListeners(): void {
  useEffect(() => onNotificationReceived(() => void handleLastPush()), []);
}

async function handleLastPush(): Promise<void> {
  try {
    const { payload } = await iterableService.getLastPushPayload();
    if (payload) await checkAndHandleNotification(payload);
  } catch (error) {
    trackError(error);
    await setAppLoadingAsync(false);
  }
}
