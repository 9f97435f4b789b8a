import {
  QueryClient,
  type FetchQueryOptions,
  type InvalidateOptions,
  type InvalidateQueryFilters,
  type Query,
  type QueryFilters,
  type RefetchOptions,
  type RefetchQueryFilters,
  type ResetOptions,
  type SetDataOptions,
  type Updater,
} from '@tanstack/react-query';

import type { AppQueryKey, AppQueryKeys } from '#/base/queries/queryKeys';

/**
 * The one cache of server data. It leaves repeating requests to the API client. Without a connection they fail at once:
 * the user learns it, where the kit would hold them back in silence.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: { retry: false, networkMode: 'always', refetchOnReconnect: true },
    mutations: { networkMode: 'always' },
  },
});

/** How to ask for what is read without a screen that shows it, so that nobody else has said how. */
const READERS: { [Name in AppQueryKey]?: () => Promise<unknown> } = {
  appActions: async () => (await import('#/navigation/appActions')).fetchAppActions(),
  userProfile: async () => (await import('#/user/useUserProfile')).fetchUserProfile(),
};
for (const [name, queryFn] of Object.entries(READERS)) queryClient.setQueryDefaults([name], { queryFn });

type Filters<T> = Omit<T, 'queryKey'>;

/**
 * Fetches every cached query again whose key begins with the given one. Of those that were only restored or written some
 * can't be asked for before a screen shows them; they are stale until then.
 */
export function refetchQueries(
  queryKey: AppQueryKeys,
  filters?: Omit<RefetchQueryFilters, 'queryKey' | 'predicate'>,
  options?: RefetchOptions,
): Promise<void> {
  const canBeAsked = (query: Query) => query.options.queryFn !== undefined;
  void queryClient.invalidateQueries({ ...filters, queryKey, refetchType: 'none', predicate: (query) => !canBeAsked(query) });
  return queryClient.refetchQueries({ ...filters, queryKey, predicate: canBeAsked }, options);
}

/** Fetches again what the open screens show and could not bring up to date. */
export function refetchFailedQueries(): Promise<void> {
  return queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' });
}

/** Marks queries as stale; those on screen are fetched again. */
export function invalidateQueries(
  queryKey: AppQueryKeys,
  filters?: Filters<InvalidateQueryFilters>,
  options?: InvalidateOptions,
) {
  return queryClient.invalidateQueries({ ...filters, queryKey }, options);
}

/** Puts queries back to their first state and fetches those on screen again. */
export function resetQueries(queryKey: AppQueryKeys, filters?: Filters<QueryFilters>, options?: ResetOptions) {
  return queryClient.resetQueries({ ...filters, queryKey }, options);
}

export function setQueryData<T>(
  queryKey: AppQueryKeys,
  updater: Updater<T | undefined, T | undefined>,
  options?: SetDataOptions,
): T | undefined {
  return queryClient.setQueryData<T>(queryKey, updater, options);
}

export function setQueriesData<T>(filters: QueryFilters, updater: Updater<T | undefined, T | undefined>) {
  return queryClient.setQueriesData<T>(filters, updater);
}

/** The cached data of one query. The caller names the type that the query's own fetch gives. */
export function getQueryData<T>(queryKey: AppQueryKeys): T | undefined {
  return queryClient.getQueryData<T>(queryKey);
}

/** Fetches a query unless the cache holds a fresh answer. Never fails. */
export function prefetchQuery<T>(
  queryKey: AppQueryKeys,
  fetch: () => Promise<T>,
  { cacheTime, ...options }: Omit<FetchQueryOptions<T>, 'queryKey' | 'queryFn' | 'gcTime'> & { cacheTime?: number } = {},
): Promise<void> {
  return queryClient.prefetchQuery({ ...options, gcTime: cacheTime, queryKey, queryFn: fetch });
}

export function cancelQueries(queryKey: AppQueryKeys) {
  return queryClient.cancelQueries({ queryKey });
}

export function removeQueries(queryKey: AppQueryKeys): void {
  queryClient.removeQueries({ queryKey });
}

/** Leaves nothing of the signed-out user in memory, nor on components that outlast the logout. */
export async function cleanupQueryClient(): Promise<void> {
  await queryClient.cancelQueries();
  const queries = queryClient.getQueryCache().getAll();
  const observers = queries.flatMap((query) => query.observers);
  queries.forEach((query) => query.setState({ ...query.state, data: undefined }));
  queryClient.clear();
  // Else these components would go on watching queries that nobody fills any more.
  observers.forEach((observer) => observer.setOptions(observer.options));
}
