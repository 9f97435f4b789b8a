import { deviceInfo } from '../deviceInfo';
import { keep, localEvents } from '../localEvents';
import type { Attribution } from './types';

export const localAttribution: Attribution = {
  setConsent() {},
  start: async () => 'local',
  setCustomerUserId() {},
  async logEvent(name) {
    keep(localEvents.marketingEvents, { service: 'appsFlyer', name });
  },
  getInstallId: async () => deviceInfo.uniqueId,
};
