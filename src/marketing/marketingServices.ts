import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { logAnalyticsEvent, logInternalMarketingEvent } from '#/analytics/events';
import { isCommonMarketingEvent } from '#/marketing/marketingEvents';
import { userConsentService } from '#/marketing/userConsentService';
import { attribution } from '#/platform/attribution';
import { logFacebookAppEvent } from '#/platform/facebookEvents';
import { logFirebaseAnalyticsEvent } from '#/platform/firebaseEvents';
import { locale } from '#/platform/locale';

type MarketingService = 'appsFlyer' | 'facebook' | 'firebase';

/** Each service takes a test event of its own from the internal tools. */
const acceptsEvent = (testEvent: string) => (name: string) =>
  isCommonMarketingEvent(name) || name === testEvent || name === 'debug_cxxx';

export const isAppsFlyerEvent = acceptsEvent('test-Event');
export const isFacebookEvent = acceptsEvent('settingsPageTestEvent');
export const isFirebaseEvent = acceptsEvent('settingsPageTestEvent_android');

let isAppsFlyerInitialized = false;
let isAppsFlyerInitializing = false;

// Where the GDPR doesn't apply, nobody has refused anything.
attribution.setConsent(
  locale.isGdprRegion
    ? { isUserSubjectToGdpr: true, hasConsentForDataUsage: false, hasConsentForAdsPersonalization: false }
    : { isUserSubjectToGdpr: false },
);

/** Starts the client once the person has consented. Does nothing before, nor while it starts or runs. */
export async function initializeAppsFlyer(): Promise<void> {
  if (isAppsFlyerInitialized || isAppsFlyerInitializing || !userConsentService.hasUserConsent()) return;
  isAppsFlyerInitializing = true;
  try {
    const result = await attribution.start();
    addSentryBreadcrumb({ type: 'info', message: 'AppsFlyer SDK Initialized', data: { result } });
    isAppsFlyerInitialized = true;
    logAnalyticsEvent('Success', { feature_name: 'Marketing', component_name: '', marketing_service: 'appsFlyer' });
  } catch (error) {
    addSentryBreadcrumb({ type: 'error', message: 'Error initializing AppsFlyer SDK', data: { error } });
    trackError(error);
  } finally {
    isAppsFlyerInitializing = false;
  }
}

/** An event that arrives while the client is starting is not sent. */
export async function logAppsFlyerEvent(name: string): Promise<void> {
  if (!isAppsFlyerInitialized) await initializeAppsFlyer();
  if (isAppsFlyerInitialized) await sendWithConsent('appsFlyer', name, () => attribution.logEvent(name));
}

export function logFacebookEvent(name: string, parameters?: Record<string, string | number>): Promise<void> {
  return sendWithConsent('facebook', name, () => logFacebookAppEvent(name, parameters));
}

export function logFirebaseEvent(name: string): Promise<void> {
  return sendWithConsent('firebase', name, () => logFirebaseAnalyticsEvent(name));
}

export function setAppsFlyerCustomerUserId(id: string): void {
  if (id) attribution.setCustomerUserId(id);
}

async function sendWithConsent(service: MarketingService, event: string, send: () => Promise<void>): Promise<void> {
  if (!userConsentService.hasUserConsent()) return;
  try {
    logInternalMarketingEvent(service, { event });
    await send();
  } catch (error) {
    trackError(error, { analyticsError: service });
  }
}
