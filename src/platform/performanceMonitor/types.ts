import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';

/** Names the view of a route; `proposedName` is what the service would call it. */
export type ViewName = (route: { name: string }, proposedName: string | null) => string;

export interface PerformanceMonitor {
  /** Settles within a bounded time: resolves once measurements are accepted, rejects when they won't be. */
  start(): Promise<void>;
  /** Records something that took this long and has just ended. */
  recordMeasurement(name: string, durationMs: number, attributes: Record<string, unknown>): Promise<void>;
  trackViews(container: NavigationContainerRef<ParamListBase>, nameOf: ViewName): void;
}
