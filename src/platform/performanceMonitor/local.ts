import { keep, localEvents } from '../localEvents';
import type { PerformanceMonitor } from './types';

export const localPerformanceMonitor: PerformanceMonitor = {
  async start() {},
  async recordMeasurement(name, durationMs, attributes) {
    keep(localEvents.measurements, { name, durationMs, attributes });
  },
  trackViews() {},
};
