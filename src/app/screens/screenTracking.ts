import { trackViewsWithSentry } from '#/analytics/errors';
import { type EventData } from '#/analytics/events';
import { fieldsOf } from '#/analytics/fieldsOf';
import { MARKETING_EVENT, marketingEventService } from '#/marketing/marketingEventService';
import { logLegacyNavigationEvent } from '#/navigation/navigationEvents';
import { navigationService } from '#/navigation/navigationService';
import { performanceMonitor } from '#/platform/performanceMonitor';

interface TrackedRoute {
  name: string;
  params?: object;
}

type Details = Record<string, unknown>;

/** What is sent of the parameters of some pages. Of all others, their texts are. */
const SCREEN_DATA: Record<string, ((params: Details) => EventData) | undefined> = {
  ClinicalTrialsDetails: trialData,
  ClinicalTrialsMyNotes: trialData,
  TreatmentDetails: ({ item }) => {
    const { id, details } = fieldsOf(item);
    return { id, display_name: fieldsOf(fieldsOf(details).name).data };
  },
  TreatmentSection: ({ section, item }) => {
    const { id, display_name } = fieldsOf(item);
    return { section, id, display_name };
  },
  CreateAccountPassword: () => ({}),
  ResetPassword: () => ({}),
};

/** Texts that carry credentials or what people write about their health. */
const PRIVATE_PARAMS: readonly string[] = ['token', 'signatureId', 'signatureWebViewUrl', 'note', 'additionalComment'];
/** An address may be told, but not with a query: that can open a document without a sign-in. */
const ADDRESS_PARAMS: readonly string[] = ['url', 'uri', 'pdfUri'];
const EMAIL_ADDRESS = /\S@\S/;

/** Logs the move to another page. Called at each change of the navigation state. */
export function screenTracker(currentRoute?: TrackedRoute, previousRoute?: TrackedRoute): void {
  if (!currentRoute) return;
  const pageName = getAnalyticsPageName(currentRoute);
  if (previousRoute && getAnalyticsPageName(previousRoute) === pageName) return;
  logLegacyNavigationEvent(pageName, getScreenData(currentRoute));
  if (pageName === 'Home') marketingEventService.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED_NAVIGATED_HOME);
}

function getAnalyticsPageName({ name, params }: TrackedRoute): string {
  const { analyticsPageName } = fieldsOf(params);
  return typeof analyticsPageName === 'string' && analyticsPageName ? analyticsPageName : name;
}

function getScreenData({ name, params }: TrackedRoute): EventData {
  return (SCREEN_DATA[name] ?? extractStringParams)(fieldsOf(params));
}

function trialData({ item }: Details): EventData {
  const { trialId, title } = fieldsOf(item);
  return { trialId, title };
}

function extractStringParams(params: Details): EventData {
  return Object.fromEntries(
    Object.entries(params).filter(([name, value]) => typeof value === 'string' && mayBeTold(name, value)),
  );
}

function mayBeTold(name: string, value: string): boolean {
  if (EMAIL_ADDRESS.test(value)) return false;
  if (ADDRESS_PARAMS.includes(name)) return !value.includes('?');
  return name !== 'analyticsPageName' && !PRIVATE_PARAMS.includes(name);
}

let isInstrumented = false;

/** Tells the monitoring services about the navigation container, once for the process. */
export function setNavInstrumentation(): void {
  if (isInstrumented) return;
  isInstrumented = true;
  trackViewsWithSentry(navigationService.navigationRef);
  trackViewsWithDataDog(navigationService.navigationRef);
}

export function trackViewsWithDataDog(navigationRef: typeof navigationService.navigationRef): void {
  performanceMonitor.trackViews(navigationRef, customViewNamePredicate);
}

function customViewNamePredicate(route: { name: string }, proposedName: string | null): string {
  return `mobile.app.${proposedName ?? route.name}`;
}
