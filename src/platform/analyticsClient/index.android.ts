import type { Types } from '@amplitude/analytics-react-native';

import { buildSettings } from '../buildSettings';
import { withinLimit } from '../withinLimit';
import { createLocalAnalyticsClient } from './local';
import type { CreateAnalyticsClient } from './types';

const key = buildSettings.RN_AMPLITUDE_KEY;

const START_LIMIT_MS = 5000;
const FLUSH_LIMIT_MS = 2000;

let latestClient: Types.ReactNativeClient | undefined;

const createAmplitudeClient: CreateAnalyticsClient = (instanceName) => {
  const loading = import('@amplitude/analytics-react-native').then((amplitude) => ({
    ...amplitude,
    client: amplitude.createInstance(),
  }));
  // While the client starts, it takes events before it has anywhere to send them, and they are lost.
  let begin: (starting: Promise<unknown>) => void;
  const started = new Promise((resolve) => (begin = resolve)).then(() => loading);
  let sessionId = () => -1;
  let upload: Promise<void> | undefined;

  return {
    async start() {
      const { client } = await loading;
      // A new client goes on as whom the one before it has kept on the device.
      latestClient?.reset();
      latestClient?.setSessionId(Date.now());
      latestClient = client;
      const starting = client.init(key, undefined, { instanceName }).promise;
      begin(starting.catch(() => {}));
      await withinLimit(START_LIMIT_MS, starting);
      sessionId = () => client.getSessionId() ?? -1;
    },
    async logEvent(name, properties) {
      const { client } = await started;
      const { code, message } = await client.track(name, properties).promise;
      if (code >= 400) throw new Error(`${name} was refused: ${message}`);
    },
    setUserId: (id) => void loading.then(({ client }) => client.setUserId(id)),
    async setUserProperties(properties) {
      const { client, Identify } = await started;
      const changes = new Identify();
      for (const [name, value] of Object.entries(properties)) changes.set(name, value as string);
      client.identify(changes);
    },
    flush() {
      upload ??= withinLimit(FLUSH_LIMIT_MS, started.then(({ client }) => client.flush().promise))
        .catch(() => {})
        .finally(() => (upload = undefined));
      return upload;
    },
    getSessionId: () => sessionId(),
  };
};

export const createAnalyticsClient = key ? createAmplitudeClient : createLocalAnalyticsClient;
