import { useSyncExternalStore } from 'react';

import { appState } from '#/platform/appState';
import { locale } from '#/platform/locale';

/** The phone's zone, such as "America/New_York". It is looked up when the app comes back to the front: people travel. */
export function useTimeZone(): string {
  return useSyncExternalStore(appState.subscribe, readZone, readZone);
}

const readZone = () => locale.timeZone;
