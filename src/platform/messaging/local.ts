import { askDemo, keepAsking } from '../demoPolling';
import { deviceInfo } from '../deviceInfo';
import { createListeners } from '../listeners';
import { keep, localEvents } from '../localEvents';
import type { MessagingClient } from './types';

const arrivals = createListeners();
let lastPush: unknown;

export const localMessaging: MessagingClient = {
  async start() {
    keepAsking(fetchDemoPushes);
  },
  setEmail(email) {
    localEvents.messagingEmail = email;
  },
  updateEmail(email) {
    localEvents.messagingEmail = email;
  },
  trackEvent: (name, data) => keep(localEvents.messagingEvents, { name, data }),
  getLastPushPayload: async () => lastPush,
};

/** A push reaches the app as if the person had tapped it. */
export function receiveLocalPush(payload: unknown): void {
  lastPush = payload;
  arrivals.tell();
}

export const onLocalPush = arrivals.add;

/**
 * GET /api/demo/pushes?deviceId=… answers the list of payloads sent since this device last asked, oldest first. A payload
 * is what a phone would get: `{ action, itbl: { messageId, isGhostPush } }`, either of them as JSON text or not.
 */
async function fetchDemoPushes(): Promise<void> {
  const pushes = await askDemo<unknown[]>(`/pushes?deviceId=${encodeURIComponent(deviceInfo.uniqueId)}`);
  pushes?.forEach(receiveLocalPush);
}
