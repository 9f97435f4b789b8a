/*
 * Tells whether pushes are allowed and leads people to allow them. A stored flag remembers that
 * the phone's question was asked, and it decides between asking and pointing to the settings. The
 * caller's callback goes along both ways, and the current state can also be recorded as a user
 * property.
 */
import { trackError } from '#/analytics/errors';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { setAnalyticsUserProperties } from '#/marketing/userProperties';
import { requestPermission, SupportedPermissions } from '#/notifications/permissions';
import { showAlert } from '#/platform/alerts';
import { linkOpener } from '#/platform/linkOpener';
import { permissions } from '#/platform/permissions';

export async function arePushNotificationsEnabled(): Promise<boolean> {
  // Any other status, "limited" included, counts as off.
  return (await permissions.check('notifications')) === 'granted';
}

/**
 * Asks to be allowed to send pushes. The phone's own question comes once; after that people are shown the way to the
 * settings. `done` runs whatever they answer, but not while they leave that way untaken.
 */
export async function enablePushNotifications(done: () => unknown): Promise<void> {
  const [wasAskedBefore, areEnabled] = await Promise.all([
    AppAsyncStorage.getBoolean(APP_STORAGE_KEYS.enableNotificationsAttempted),
    arePushNotificationsEnabled(),
  ]);
  if (!areEnabled && wasAskedBefore) {
    // Returns as soon as the alert is requested, so the caller's await ends before done has run.
    showWayToSettings(done);
    return;
  }
  if (!areEnabled) {
    // Stored before the question, so one that is cut short still counts as asked and the next call
    // leads to the settings.
    await AppAsyncStorage.setBoolean(APP_STORAGE_KEYS.enableNotificationsAttempted, true);
    await requestPermission(SupportedPermissions.PushNotifications);
  }
  // Reached when pushes were already on and after the question, even if the answer was no.
  await done();
}

function showWayToSettings(done: () => unknown): void {
  const openSettings = async () => {
    try {
      await linkOpener.openSettings();
      // Runs once the call to open the settings has resolved; whether pushes were switched on
      // there is not checked.
      await done();
    } catch (error) {
      // The button does not wait for the promise, so a failure of either step has to be caught
      // here or it would go unhandled.
      trackError(error);
    }
  };
  showAlert({
    title: '"Zorvane" Would Like to Send You Notifications',
    message: 'To enable notifications, go to the Zorvane app settings > notifications > toggle all notifications on.',
    buttons: [{ text: 'Go to App Settings', onPress: () => void openSettings() }],
  });
}

export async function setPermissionUserPropertyAnalytics(): Promise<void> {
  // Covers the check as well as the update, so callers never see a failure of either.
  try {
    await setAnalyticsUserProperties({ pushNotificationsEnabled: await arePushNotificationsEnabled() });
  } catch (error) {
    trackError(error);
  }
}
