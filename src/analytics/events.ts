import { amplitude } from '#/analytics/amplitude';
import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { fieldsOf } from '#/analytics/fieldsOf';
import { addMeasurement } from '#/analytics/performance';
import { analyticsEventName, type AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { withoutSecrets } from '#/analytics/withoutSecrets';

export type EventData = Record<string, unknown>;

interface HeldEvent {
  name: string;
  data?: EventData;
}

/** While start-up is routing, only the latest view and the latest navigation are kept for later. */
let isMuted = true;
let heldView: HeldEvent | undefined;
let heldNavigation: HeldEvent | undefined;

/** Sends an event at once, also while start-up is still routing. */
export function logEvent(name: string, data?: unknown): void {
  const record = asRecord(data);
  addSentryBreadcrumb({ category: 'event', message: name, data: record });
  const properties = data instanceof Error ? { message: withoutSecrets(data.message) || String(data) } : { data: jsonCopy(record) };
  amplitude().logEvent(name, properties);
}

/** Sends an event. Answers false when it was held back because start-up is still routing. */
export function logAnalyticsEvent(name: string, data?: EventData): boolean {
  if (isMuted && name.startsWith('navigate-')) {
    heldNavigation = { name, data };
    return false;
  }
  if (isMuted && /(^|-)View$/.test(name)) {
    heldView = { name, data };
    return false;
  }
  logEvent(name, data);
  return true;
}

/** Logs an event that is named after the record and the action, such as "Home--View". */
export function logAnalyticsInfoEvent(info: AnalyticsInfo, action: string, extra: EventData = {}): boolean {
  return logAnalyticsEvent(analyticsEventName(info, action), { ...info.eventData, ...extra });
}

export function logBottomTabBarClickEvent(tabLabel: string): void {
  logAnalyticsEvent('BottomTabBar-BottomTab-Click', { tab_label: tabLabel });
}

export class InternalMarketingEventError extends Error {}

/** Tells analytics what a marketing service has been sent. */
export function logInternalMarketingEvent(serviceName: string, { event }: { event: string }): void {
  try {
    logAnalyticsEvent('Marketing--Received', { marketing_name: serviceName, marketing_event: event });
  } catch (error) {
    trackError(new InternalMarketingEventError('error sending internal marketing event'), { error });
  }
}

/** Called when start-up has put its screen up: what was held back goes out, and nothing is held back any more. */
export function unmuteNavigationEvents(): void {
  isMuted = false;
  const held = [heldView, heldNavigation];
  heldView = heldNavigation = undefined;
  for (const event of held) if (event) logAnalyticsEvent(event.name, event.data);
}

/** Reports how long a step took. Never fails, and waits for no service. */
export async function trackPerformanceEvent(name: string, durationMs: number, extra: EventData = {}): Promise<void> {
  try {
    logEvent(`Performance-${name}-Duration`, { duration: durationMs, ...extra });
    void addMeasurement(`mobile.performance_event.${name}`, durationMs, extra);
  } catch (error) {
    trackError(error);
  }
}

function asRecord(data: unknown): EventData | undefined {
  if (data === undefined || data === null) return undefined;
  return typeof data === 'object' && !Array.isArray(data) ? fieldsOf(data) : { value: data };
}

/** What the service gets is plain JSON, so that a later change of the caller's record doesn't reach it. */
function jsonCopy(data: EventData | undefined): unknown {
  if (!data) return undefined;
  try {
    return JSON.parse(JSON.stringify(withoutSecrets(data, { refuseCycles: true })));
  } catch {
    return { message: 'error parsing data' };
  }
}
