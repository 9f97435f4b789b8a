import { keep, localEvents } from '../localEvents';
import type { LogFacebookAppEvent } from './types';

export const logLocalFacebookEvent: LogFacebookAppEvent = async (name) =>
  keep(localEvents.marketingEvents, { service: 'facebook', name });
