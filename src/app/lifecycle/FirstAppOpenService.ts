import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { openKeyValueStore } from '#/platform/keyValueStore';

const storage = openKeyValueStore('app-open');
const FIRST_OPEN = 'first-open';

/** Remembers that the app has been opened on this device. */
export class FirstAppOpenService {
  async hasBeenOpened(): Promise<boolean> {
    // Earlier releases kept the mark in the asynchronous store.
    return storage.contains(FIRST_OPEN) || AppAsyncStorage.getBoolean(APP_STORAGE_KEYS.hasBeenOpened);
  }

  async handleFirstAppOpen(): Promise<void> {
    if (await this.hasBeenOpened()) {
      trackError('Attempted to report app opening more than once', undefined, { reportToAmplitude: false });
    }
    storage.set(FIRST_OPEN, new Date().toISOString());
    logEvent('user-firstAppOpenOnDevice');
  }
}

export const firstAppOpenService = new FirstAppOpenService();
