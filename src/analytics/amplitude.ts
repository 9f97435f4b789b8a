import { captureSentryException } from '#/analytics/errors';
import { timerSync } from '#/analytics/performance';
import { createAnalyticsClient } from '#/platform/analyticsClient';
import { buildSettings, runsAgainstDemo } from '#/platform/buildSettings';
import { random } from '#/platform/random';
import { withinLimit } from '#/platform/withinLimit';

type Properties = Record<string, unknown>;

/** Longest time that anyone waits for an upload. A slower one goes on by itself. */
const LONGEST_UPLOAD_WAIT_MS = 250;

/** What was set since the app started. Production builds keep nothing. */
const debugCopy: Properties = {};

let announceReady: (ready: true) => void;
/** Settles once the client has started for the first time. */
export const amplitudeClientReady = new Promise<true>((resolve) => {
  announceReady = resolve;
});

export class AmplitudeWrapper {
  private internalAmplitudeClient = createAnalyticsClient();
  private upload?: Promise<void>;

  async init({ newInstance = false } = {}): Promise<void> {
    if (!buildSettings.RN_AMPLITUDE_KEY && !runsAgainstDemo) {
      captureSentryException(new Error('Attempted to initialize amplitude without an API Key'));
    }
    if (newInstance) this.internalAmplitudeClient = createAnalyticsClient(`zrv-${random.uuid()}`);
    await this.internalAmplitudeClient.start();
    announceReady(true);
  }

  logEvent(name: string, properties: Properties): void {
    this.internalAmplitudeClient.logEvent(name, properties).catch(captureSentryException);
  }

  async newSessionId(): Promise<number> {
    await this.init({ newInstance: true });
    return this.currentSessionId();
  }

  currentSessionId(): number {
    return this.internalAmplitudeClient.getSessionId();
  }

  setUserId(id: number | null): void {
    this.internalAmplitudeClient.setUserId(id ? String(id) : undefined);
  }

  setUserProperties(properties: Properties): void {
    this.internalAmplitudeClient.setUserProperties(properties);
  }

  /** Screens and flag reads wait for this: they share one upload, and one that takes long holds nobody up again. */
  uploadEvents(): Promise<void> {
    if (!this.upload) {
      const uploaded = this.internalAmplitudeClient
        .flush()
        .catch(captureSentryException)
        .finally(() => {
          this.upload = undefined;
        });
      this.upload = withinLimit(LONGEST_UPLOAD_WAIT_MS, uploaded).catch(() => {});
    }
    return this.upload;
  }
}

let wrapper: AmplitudeWrapper | undefined;

export function amplitude(): AmplitudeWrapper {
  return (wrapper ??= timerSync('mobile.service.amplitude.init', () => new AmplitudeWrapper()));
}

// The client starts with the app, but not before all modules are there.
void Promise.resolve()
  .then(() => amplitude().init())
  .catch((error) => captureSentryException(error));

export function uploadEvents(): Promise<void> {
  return amplitude().uploadEvents();
}

export async function getCurrentAmplitudeSessionId(): Promise<number> {
  return amplitude().currentSessionId();
}

/** Begins a session of its own for whoever uses the phone next. */
export function getNewAmplitudeSessionId(): Promise<number> {
  return amplitude().newSessionId();
}

/** Events logged before go out with the earlier properties. Waits for a slow service only briefly. */
export async function setAmplitudeUserProperties(properties: Properties): Promise<void> {
  await uploadEvents();
  amplitude().setUserProperties(properties);
  if (buildSettings.RN_RELEASE_TYPE !== 'production') Object.assign(debugCopy, properties);
}

export function debugCurrentAnalyticsUserProperties(): Properties {
  return { ...debugCopy };
}
