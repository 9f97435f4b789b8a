import { buildSettings } from '../buildSettings';
import { logLocalFirebaseEvent } from './local';
import type { LogFirebaseAnalyticsEvent } from './types';

const logWithFirebase: LogFirebaseAnalyticsEvent = async (name) => {
  const { getAnalytics, logEvent, setAnalyticsCollectionEnabled } = await import('@react-native-firebase/analytics');
  const analytics = getAnalytics();
  // firebase.json turns it off, so that nothing is collected before the person's consent.
  await setAnalyticsCollectionEnabled(analytics, true);
  await logEvent(analytics, name);
};

export const logFirebaseAnalyticsEvent = buildSettings.RN_FIREBASE_CONFIG_FILE
  ? logWithFirebase
  : logLocalFirebaseEvent;
