import { Mutex } from 'async-mutex';

import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { inAppBrowserService } from '#/auth/identity/inAppBrowserService';
import { startState } from '#/base/signals';
import { iterableService } from '#/notifications/iterableService';
import type { AppStateStatus } from '#/platform/appState/types';

import { checkAndHandleNotification } from './handleNotification';
import { forgetLink, reloadInNewTimeZone } from './timeZoneChange';
import { appLifecycleService } from '../lifecycle/appLifecycleService';

export { isAppStateActiveOrPending, isAppStateBackgroundOrPending, isAppStatePending } from '../lifecycle/appStates';

const EVENTS: { [State in AppStateStatus]?: string } = {
  active: 'AppState-Foreground-Start',
  background: 'AppState-Background-Start',
  inactive: 'AppState-Inactive-Start',
};

const MESSAGING_LIMIT = 3000;

/** Returns to the foreground are handled one after the other. */
const foregroundLock = new Mutex();

export async function handleAppStateChange(appState: AppStateStatus): Promise<void> {
  const event = EVENTS[appState];
  if (event) logAnalyticsEvent(event, {});
  if (appState === 'background') forgetLink();

  const { appMounting } = startState;
  if (appMounting !== 'finished') {
    addSentryBreadcrumb({ message: `Received app state change while appMounting ${appMounting}`, data: { appState } });
  }
  // A running start-up looks after the user, and after a push, by itself.
  if (appMounting === 'in-progress') return;
  if (appMounting === 'unstarted') await appLifecycleService.appMounted();

  // The sign-in page in the browser sends the app to the background and back.
  if (appState !== 'active' || inAppBrowserService.isBrowserOpen()) return;
  await foregroundLock.runExclusive(() => handleForeground().catch(trackError));
}

async function handleForeground() {
  const { payload } = await iterableService.getLastPushPayload({ waitAtMost: MESSAGING_LIMIT });
  if (payload) await checkAndHandleNotification(payload);
  else if (!(await reloadInNewTimeZone())) await appLifecycleService.reloadUserFromAppActive();
}
