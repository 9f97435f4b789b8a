import type { PersistedClient, Persister, PersistQueryClientOptions } from '@tanstack/react-query-persist-client';

import { PERSISTED_QUERY_KEYS } from '#/app/queries/queryKeys';
import { mmkvService } from '#/app/storage/mmkvService';
import { SECOND_MILLIS } from '#/app/time';

const STATE_KEY = 'queries';

const store = () => mmkvService.getStorage('query-client');

/** The latest state, on its way to the device. */
let waiting: PersistedClient | undefined;

/** Where the persisted queries lie. */
export const clientStorage = {
  getItem: (key: string): string | null => store().getString(key) ?? null,
  setItem: (key: string, text: string): void => store().set(key, text),
  removeItem: (key: string): void => store().delete(key),
  /** Drops a write that is still waiting too: it holds what is being removed. */
  clearAll(): void {
    waiting = undefined;
    store().clearAll();
  },
};

/** Writes the state once a second at most, however often it changes. */
export const clientPersister: Persister = {
  persistClient(client) {
    if (!waiting) setTimeout(writeWaiting, SECOND_MILLIS);
    waiting = client;
  },
  restoreClient() {
    const text = clientStorage.getItem(STATE_KEY);
    return text ? (JSON.parse(text) as PersistedClient) : undefined;
  },
  removeClient: () => clientStorage.removeItem(STATE_KEY),
};

function writeWaiting(): void {
  if (waiting) clientStorage.setItem(STATE_KEY, JSON.stringify(waiting));
  waiting = undefined;
}

/** For the persisting provider at the app's root, beside `queryClient`. */
export const appPersistOptions: Omit<PersistQueryClientOptions, 'queryClient'> = {
  persister: clientPersister,
  maxAge: Infinity,
  dehydrateOptions: {
    shouldDehydrateQuery: ({ state, queryKey }) =>
      state.status === 'success' && PERSISTED_QUERY_KEYS.some((name) => name === queryKey[0]),
    shouldDehydrateMutation: () => false,
  },
};
