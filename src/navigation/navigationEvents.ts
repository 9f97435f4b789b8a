import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { userLoggedIn } from '#/base/session/loggedInUser';
import { messaging } from '#/platform/messaging';

/** Pages whose visits the messaging service hears of too. */
const PAGES_FOR_MESSAGING: ReadonlySet<string> = new Set([
  'ClinicalTrialsMain', 'Symptoms', 'Medications', 'Journal', 'Records', 'YourTreatmentPath', 'GeneticTesting',
  'GenomicTesting', 'Resources', 'News',
]);

/** Pages that are also reported under an earlier name. */
const EARLIER_PAGE_NAMES: Record<string, string | undefined> = { EmailLogin: 'Login' };

export function logLegacyNavigationEvent(screenName: string, data?: EventData): void {
  const name = `navigate-${screenName}`;
  if (userLoggedIn() && PAGES_FOR_MESSAGING.has(screenName)) messaging.trackEvent(name, {});
  logAnalyticsEvent(name, data);

  const earlierName = EARLIER_PAGE_NAMES[screenName];
  if (earlierName) logAnalyticsEvent(`navigate-${earlierName}`, data);
}
