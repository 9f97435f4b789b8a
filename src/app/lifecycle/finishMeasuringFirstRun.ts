import { trackPerformanceEvent } from '#/analytics/events';

import type { AppLifecycleOrigin } from './types';

const loadedAt = performance.now();
let isMeasured = false;

/** Reports how long the first start-up of this process took; later calls do nothing. */
export async function finishMeasuringFirstRun(outcome: {
  from?: AppLifecycleOrigin;
  state: 'success' | 'error';
}): Promise<void> {
  if (isMeasured) return;
  isMeasured = true;
  await trackPerformanceEvent('FirstRun', performance.now() - loadedAt, outcome);
}
