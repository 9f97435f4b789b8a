import { useSyncExternalStore } from 'react';

import { appState } from '#/platform/appState';
import type { AppStateStatus } from '#/platform/appState/types';
import { connectivity } from '#/platform/connectivity';

export type AppMountingState = 'unstarted' | 'in-progress' | 'finished';

/** How far start-up has come. */
export const startState = {
  appMounting: 'unstarted' as AppMountingState,
  /** Whether the last minimum-version check failed. Read it after `appGuardChecksComplete`. */
  hasFailedAppGuardChecks: false,
};

let settleGuardChecks: (ran: boolean) => void;
/**
 * Settles once the first minimum-version check has run. Whatever acts for a user before the first screen waits for it,
 * then asks `hasFailedAppGuardChecks` of `startState` how it went.
 */
export const appGuardChecksComplete = new Promise<boolean>((resolve) => {
  settleGuardChecks = resolve;
});

export function resolveAppGuardChecks(ran: boolean): void {
  settleGuardChecks(ran);
}

/** Time for the first screen to be drawn, in ms. */
const FIRST_DRAWING = 100;

let startUp = Promise.resolve();

/** Settles when start-up has ended and its screen is there. What that screen can do without waits for it. */
export function afterStartUp(): Promise<void> {
  return startUp;
}

/** Gives what ends it. */
export function beginStartUp(): () => void {
  let end = () => {};
  startUp = new Promise((resolve) => {
    end = () => void setTimeout(resolve, FIRST_DRAWING);
  });
  return end;
}

/** Null when the phone can't tell within a second: not a reason to treat the person as offline. */
export async function isInternetConnectionGood(): Promise<boolean | null> {
  try {
    return (await connectivity.fetch()).isConnected;
  } catch {
    return null;
  }
}

/** The app's state, for as long as the screen is mounted. */
export function useAppState(): AppStateStatus | null {
  return useSyncExternalStore(appState.subscribe, appState.current, appState.current);
}
