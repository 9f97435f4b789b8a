import { buildSettings } from '../buildSettings';
import { withinLimit } from '../withinLimit';
import { localMessaging } from './local';
import type { MessagingClient } from './types';

const key = buildSettings.RN_ITERABLE_MOBILE_SDK_API_KEY;

const START_LIMIT_MS = 15_000;
const ANSWER_LIMIT_MS = 3000;
const RENEW_TOKEN_BEFORE_S = 600;

const iterable = () => import('@iterable/react-native-sdk');

const iterableMessaging: MessagingClient = {
  async start(getToken) {
    const { Iterable, IterableConfig } = await iterable();
    const config = Object.assign(new IterableConfig(), {
      authHandler: getToken,
      autoPushRegistration: true,
      expiringAuthTokenRefreshPeriod: RENEW_TOKEN_BEFORE_S,
      allowedProtocols: [],
      // It would write people's addresses into the phone's log.
      logReactNativeSdkCalls: false,
    });
    await withinLimit(START_LIMIT_MS, Iterable.initialize(key, config));
  },
  setEmail: (email, token) => void iterable().then(({ Iterable }) => Iterable.setEmail(email, token)),
  updateEmail: (email) => void iterable().then(({ Iterable }) => Iterable.updateEmail(email)),
  trackEvent: (name, data) => void iterable().then(({ Iterable }) => Iterable.trackEvent(name, data)),
  async getLastPushPayload() {
    const { Iterable } = await iterable();
    return withinLimit(ANSWER_LIMIT_MS, Iterable.getLastPushPayload());
  },
};

export const messaging = key ? iterableMessaging : localMessaging;
