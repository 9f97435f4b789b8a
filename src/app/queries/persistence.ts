import { hydrate } from '@tanstack/react-query';
import {
  persistQueryClientSave,
  type PersistedClient,
  type Persister,
  type PersistQueryClientOptions,
} from '@tanstack/react-query-persist-client';

import { trackError } from '#/analytics/errors';
import { queryClient } from '#/app/queries/queryClient';
import { PERSISTED_QUERY_KEYS } from '#/app/queries/queryKeys';
import { mmkvService } from '#/app/storage/mmkvService';
import { SECOND_MILLIS } from '#/app/time';

const STATE_KEY = 'queries';

const store = () => mmkvService.getStorage('query-client');

let nextWrite: ReturnType<typeof setTimeout> | undefined;

/** Where the persisted queries lie. */
export const clientStorage = {
  getItem: (key: string): string | null => store().getString(key) ?? null,
  setItem: (key: string, text: string): void => store().set(key, text),
  removeItem: (key: string): void => store().delete(key),
  /** Drops a write that is still waiting too: it would bring back what is being removed. */
  clearAll(): void {
    clearTimeout(nextWrite);
    nextWrite = undefined;
    store().clearAll();
  },
};

export const clientPersister = {
  persistClient: (client) => clientStorage.setItem(STATE_KEY, JSON.stringify(client)),
  restoreClient() {
    const text = clientStorage.getItem(STATE_KEY);
    return text ? (JSON.parse(text) as PersistedClient) : undefined;
  },
  removeClient: () => clientStorage.removeItem(STATE_KEY),
} satisfies Persister;

export const appPersistOptions: Omit<PersistQueryClientOptions, 'queryClient'> = {
  persister: clientPersister,
  dehydrateOptions: {
    // Nothing may only mean that nobody was signed in yet: the next start asks again.
    shouldDehydrateQuery: ({ state, queryKey }) =>
      state.status === 'success' && state.data !== null && PERSISTED_QUERY_KEYS.some((name) => name === queryKey[0]),
    shouldDehydrateMutation: () => false,
  },
};

let isRestoredAhead = false;

/** For what is asked for before the first frame: `restoreQueries` needn't do it again. */
export function restoreQueriesAhead(): void {
  restoreQueries();
  isRestoredAhead = true;
}

/** Brings back what the last start has left. The store answers at once, so that the first screens find it there. */
export function restoreQueries(): void {
  if (isRestoredAhead) {
    isRestoredAhead = false;
    return;
  }
  try {
    const client = clientPersister.restoreClient();
    if (client) hydrate(queryClient, client.clientState);
  } catch (error) {
    trackError(error);
    clientPersister.removeClient();
  }
}

/** Writes the cache to the device as it changes, once a second at most. Gives what ends it. */
export function persistQueries(): () => void {
  return queryClient.getQueryCache().subscribe(({ type }) => {
    if (type === 'added' || type === 'updated' || type === 'removed') nextWrite ??= setTimeout(write, SECOND_MILLIS);
  });
}

function write(): void {
  nextWrite = undefined;
  persistQueryClientSave({ queryClient, ...appPersistOptions }).catch(trackError);
}
