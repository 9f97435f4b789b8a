/*
 * Gives React the current day and has it read again at each midnight and whenever the app becomes
 * active.
 */
import { formatISO } from 'date-fns/formatISO';
import { startOfTomorrow } from 'date-fns/startOfTomorrow';
import { useSyncExternalStore } from 'react';

import { appState } from '#/platform/appState';

/** The calendar day, such as "2026-03-07": screens stay open overnight. */
export function useToday(): string {
  return useSyncExternalStore(subscribe, readToday, readToday);
}

const readToday = () => formatISO(new Date(), { representation: 'date' });

function subscribe(onChange: () => void): () => void {
  let midnight: ReturnType<typeof setTimeout>;
  function watch() {
    // A return to the front also lands here; without this, each one would add another chain of
    // timers.
    clearTimeout(midnight);
    onChange();
    // One millisecond past midnight: at 23:59:59.000 the delay is 1001.
    midnight = setTimeout(watch, startOfTomorrow().getTime() - Date.now() + 1);
  }
  watch();
  // Timers stand still while the phone sleeps.
  const stopWatching = appState.subscribe((status) => {
    if (status === 'active') watch();
  });
  return () => {
    clearTimeout(midnight);
    stopWatching();
  };
}
