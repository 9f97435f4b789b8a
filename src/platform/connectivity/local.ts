import { demoOrigin } from '../buildSettings';
import { createListeners } from '../listeners';
import type { Connectivity, ConnectivityState } from './types';

const PROBE_LIMIT_MS = 1000;
const READING_LASTS_MS = 10_000;
const RETRY_AFTER_MS = 5000;

const changes = createListeners<ConnectivityState>();
// The page has only just come from the server that the probe asks.
let state = stateOf(true);
let readAt = Date.now();
let nextProbe: ReturnType<typeof setTimeout> | undefined;

export const localConnectivity: Connectivity = {
  async fetch() {
    if (Date.now() - readAt > READING_LASTS_MS) await probe();
    return state;
  },
  subscribe(listener) {
    listener(state);
    return changes.add(listener);
  },
};

/** Loses or regains the connection. */
export function changeLocalConnectivity(isConnected: boolean, isInternetReachable = isConnected): void {
  readAt = Date.now();
  if (state.isConnected === isConnected && state.isInternetReachable === isInternetReachable) return;
  state = stateOf(isConnected, isInternetReachable);
  changes.tell(state);
}

function stateOf(isConnected: boolean, isInternetReachable = isConnected): ConnectivityState {
  return { isConnected, isInternetReachable, type: isConnected ? 'other' : 'none', details: null };
}

function isOnline(): boolean {
  return globalThis.navigator?.onLine ?? true;
}

/**
 * Any answer will do; while there is none, asks again from time to time. The server is asked without a network too: it
 * may run on the same machine.
 */
async function probe(): Promise<void> {
  if (typeof document === 'undefined') return;
  const isReachable = await answers(demoOrigin());
  changeLocalConnectivity(isReachable || isOnline(), isReachable);
  clearTimeout(nextProbe);
  if (!isReachable) nextProbe = setTimeout(probe, RETRY_AFTER_MS);
}

function answers(address: string): Promise<boolean> {
  const request = { method: 'HEAD', cache: 'no-store', signal: AbortSignal.timeout(PROBE_LIMIT_MS) } as const;
  return fetch(address, request).then(
    () => true,
    () => false,
  );
}

if (typeof document !== 'undefined') {
  window.addEventListener('online', () => void probe());
  window.addEventListener('offline', () => void probe());
}
