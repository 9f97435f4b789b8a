import { hashKey, hydrate, type DehydratedState } from '@tanstack/react-query';
import {
  persistQueryClientSave,
  type PersistedClient,
  type Persister,
  type PersistQueryClientOptions,
} from '@tanstack/react-query-persist-client';

import { trackError } from '#/analytics/errors';
import { queryClient } from '#/base/queries/queryClient';
import { FIRST_QUERY_KEYS, PERSISTED_QUERY_KEYS } from '#/base/queries/queryKeys';
import { mmkvService } from '#/base/storage/mmkvService';
import { SECOND_MILLIS } from '#/base/time';
import { appState } from '#/platform/appState';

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

/** Gives each query an entry of its own: a change writes no more than itself, and a start reads no more than it shows. */
export const clientPersister = {
  persistClient({ clientState: { queries } }) {
    const entries = new Map(queries.map((query) => [query.queryHash, JSON.stringify(keptPart(query))]));
    for (const [hash, text] of entries) if (clientStorage.getItem(hash) !== text) clientStorage.setItem(hash, text);
    for (const hash of store().getAllKeys()) if (!entries.has(hash)) clientStorage.removeItem(hash);
  },
  restoreClient(): PersistedClient {
    return { timestamp: Date.now(), buster: '', clientState: { queries: readQueries(store().getAllKeys()), mutations: [] } };
  },
  removeClient: () => store().clearAll(),
} satisfies Persister;

type DehydratedQuery = DehydratedState['queries'][number];

/** Of a list that grows page by page the first page is kept: reading all of them would hold up the next start. */
function keptPart(query: DehydratedQuery): object {
  const { pages, pageParams } = Object(query.state.data);
  const isPaged = Array.isArray(pages) && Array.isArray(pageParams);
  const data = isPaged ? { pages: pages.slice(0, 1), pageParams: pageParams.slice(0, 1) } : query.state.data;
  return { ...query, dehydratedAt: undefined, state: { ...query.state, data } };
}

/** A later page on its own stands under the path that it came from. */
const isLaterPage = (queryKey: readonly unknown[]) => String(queryKey.at(-1)).startsWith('/');

function readQueries(hashes: string[]): DehydratedState['queries'] {
  return hashes.flatMap((hash) => {
    const text = clientStorage.getItem(hash);
    return text ? [JSON.parse(text)] : [];
  });
}

export const appPersistOptions: Omit<PersistQueryClientOptions, 'queryClient'> = {
  persister: clientPersister,
  dehydrateOptions: {
    // Nothing may only mean that nobody was signed in yet: the next start asks again.
    shouldDehydrateQuery: ({ state, queryKey }) =>
      state.status === 'success' &&
      state.data !== null &&
      PERSISTED_QUERY_KEYS.some((name) => name === queryKey[0]) &&
      !isLaterPage(queryKey),
    shouldDehydrateMutation: () => false,
  },
};

let stopRestoring: (() => void) | undefined;

/**
 * Brings back what the last start has left. The store answers at once, so that the first screens find it there. But
 * decrypting takes long: a query is read when it is first asked for, and what nobody has asked for before the next writing.
 */
export function restoreQueries(): void {
  if (stopRestoring) return;
  restore(FIRST_QUERY_KEYS.map((name) => hashKey([name])));
  stopRestoring = queryClient.getQueryCache().subscribe(({ type, query }) => {
    if (type === 'added') restore([query.queryHash]);
  });
}

function restoreOthers(): void {
  stopRestoring?.();
  stopRestoring = undefined;
  restore(store().getAllKeys());
}

function restore(hashes: string[]): void {
  try {
    hydrate(queryClient, { queries: readQueries(hashes) });
  } catch (error) {
    trackError(error);
    clientPersister.removeClient();
  }
}

/** Writes the cache to the device as it changes: once a second at most, and before the app may be closed. Gives what ends it. */
export function persistQueries(): () => void {
  const stopFollowing = queryClient.getQueryCache().subscribe(({ type }) => {
    if (type === 'added' || type === 'updated' || type === 'removed') nextWrite ??= setTimeout(write, SECOND_MILLIS);
  });
  const stopWatching = appState.subscribe((status) => {
    if (status === 'active' || !nextWrite) return;
    clearTimeout(nextWrite);
    write();
  });
  return () => {
    stopFollowing();
    stopWatching();
  };
}

function write(): void {
  if (stopRestoring) restoreOthers();
  nextWrite = undefined;
  persistQueryClientSave({ queryClient, ...appPersistOptions }).catch(trackError);
}
