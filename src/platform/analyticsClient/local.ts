import { keep, localEvents } from '../localEvents';
import type { CreateAnalyticsClient } from './types';

let lastSessionId = 0;

export const createLocalAnalyticsClient: CreateAnalyticsClient = () => {
  const sessionId = (lastSessionId = Math.max(Date.now(), lastSessionId + 1));
  return {
    async start() {},
    async logEvent(name, properties) {
      keep(localEvents.events, { name, properties });
    },
    setUserId(id) {
      localEvents.userId = id;
    },
    setUserProperties(properties) {
      Object.assign(localEvents.userProperties, properties);
    },
    async flush() {},
    getSessionId: () => sessionId,
  };
};
