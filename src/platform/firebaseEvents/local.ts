import { keep, localEvents } from '../localEvents';
import type { LogFirebaseAnalyticsEvent } from './types';

export const logLocalFirebaseEvent: LogFirebaseAnalyticsEvent = async (name) =>
  keep(localEvents.marketingEvents, { service: 'firebase', name });
