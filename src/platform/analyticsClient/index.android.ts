import { buildSettings } from '../buildSettings';
import { withinLimit } from '../withinLimit';
import { createLocalAnalyticsClient } from './local';
import type { CreateAnalyticsClient } from './types';

const key = buildSettings.RN_AMPLITUDE_KEY;

const START_LIMIT_MS = 5000;
const FLUSH_LIMIT_MS = 2000;

const createAmplitudeClient: CreateAnalyticsClient = (instanceName) => {
  const loading = import('@amplitude/analytics-react-native').then((amplitude) => ({
    ...amplitude,
    client: amplitude.createInstance(),
  }));
  let sessionId = () => -1;
  let upload: Promise<void> | undefined;

  return {
    async start() {
      const { client } = await loading;
      await withinLimit(START_LIMIT_MS, client.init(key, undefined, { instanceName }).promise);
      sessionId = () => client.getSessionId() ?? -1;
    },
    async logEvent(name, properties) {
      const { client } = await loading;
      const { code, message } = await client.track(name, properties).promise;
      if (code >= 400) throw new Error(`${name} was refused: ${message}`);
    },
    setUserId: (id) => void loading.then(({ client }) => client.setUserId(id)),
    async setUserProperties(properties) {
      const { client, Identify } = await loading;
      const changes = new Identify();
      for (const [name, value] of Object.entries(properties)) changes.set(name, value as string);
      client.identify(changes);
    },
    flush() {
      upload ??= loading
        .then(({ client }) => withinLimit(FLUSH_LIMIT_MS, client.flush().promise))
        .catch(() => {})
        .finally(() => (upload = undefined));
      return upload;
    },
    getSessionId: () => sessionId(),
  };
};

export const createAnalyticsClient = key ? createAmplitudeClient : createLocalAnalyticsClient;
