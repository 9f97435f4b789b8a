import { appState } from '#/platform/appState';
import type { AppStateStatus } from '#/platform/appState/types';

type State = AppStateStatus | null;

/** Between the states: the phone has not told yet, or is covering the app for a moment. */
export function isAppStatePending(state: State = appState.current()): boolean {
  return state === null || state === 'unknown' || state === 'inactive';
}

export function isAppStateActiveOrPending(state: State = appState.current()): boolean {
  return state === 'active' || isAppStatePending(state);
}

export function isAppStateBackgroundOrPending(state: State = appState.current()): boolean {
  return state === 'background' || isAppStatePending(state);
}
