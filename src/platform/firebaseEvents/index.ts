export { logLocalFirebaseEvent as logFirebaseAnalyticsEvent } from './local';
