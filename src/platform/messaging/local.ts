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
  trackEvent(name, data) {
    keep(localEvents.messagingEvents, { name, data });
    if (name === 'IterableSDK-Notification-Test') setTimeout(receiveTestPush, TEST_PUSH_DELAY);
  },
  getLastPushPayload: async () => lastPush,
};

/** A push reaches the app as if the person had tapped it. */
export function receiveLocalPush(payload: unknown): void {
  lastPush = payload;
  arrivals.tell();
}

export const onLocalPush = arrivals.add;

/** The messaging service answers the staff's test event with a push. */
const TEST_PUSH_DELAY = 60_000;

function receiveTestPush(): void {
  const action = { type: 'navigate', requiresVersionGt: '0.0.0', payload: { routeName: 'NotificationsCenter' } };
  receiveLocalPush({ action, itbl: { messageId: `test-${Date.now()}`, isGhostPush: false } });
}

/** People open one push after the other. */
const PAUSE_BETWEEN_PUSHES = 1000;

/**
 * GET /api/demo/pushes?deviceId=…&email=… answers the list of payloads sent since this device last asked, oldest first. A
 * payload is what a phone would get: `{ action, itbl: { messageId, isGhostPush } }`, either of them as JSON text or not.
 */
async function fetchDemoPushes(): Promise<void> {
  const query = new URLSearchParams({ deviceId: deviceInfo.uniqueId, email: localEvents.messagingEmail ?? '' });
  const pushes = (await askDemo<unknown[]>(`/pushes?${query}`)) ?? [];
  for (const [index, push] of pushes.entries()) {
    if (index > 0) await new Promise((resolve) => setTimeout(resolve, PAUSE_BETWEEN_PUSHES));
    receiveLocalPush(push);
  }
}
