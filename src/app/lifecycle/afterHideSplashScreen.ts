import { trackPerformanceEvent, unmuteNavigationEvents } from '#/analytics/events';

import type { AppLifecycleOrigin } from './types';

const loadedAt = performance.now();
let isMeasured = false;

/** The user has been routed: screens may report themselves from now on. */
export function afterHideSplashScreen({ from }: { from: AppLifecycleOrigin }): void {
  unmuteNavigationEvents();
  if (isMeasured) return;
  isMeasured = true;
  void trackPerformanceEvent('SplashScreen', performance.now() - loadedAt, { from });
}
