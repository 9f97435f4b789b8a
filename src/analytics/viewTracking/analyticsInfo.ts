/** What a page, an element or a button tells analytics about itself; its events are named after it. */
export interface AnalyticsInfo {
  featureName: string;
  componentName?: string;
  eventData?: Record<string, unknown>;
  /** Share of the content's height that must be on screen before its view counts; 1 when absent. */
  viewThresholdRatio?: number;
  /** The page shell logs the "View" event at each focus. */
  trackVisibility?: boolean;
  /** The page shell's back button logs a "Click" event. */
  trackPageBackClickEvent?: boolean;
}

/** Without a component both hyphens stay: "Home--View". */
export function analyticsEventName({ featureName, componentName = '' }: AnalyticsInfo, action: string): string {
  return `${featureName}-${componentName}-${action}`;
}
