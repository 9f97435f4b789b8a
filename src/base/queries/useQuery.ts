import {
  keepPreviousData as keepPrevious,
  useInfiniteQuery as useKitInfiniteQuery,
  useQuery as useKitQuery,
  type QueryFunctionContext,
  type UseQueryOptions,
  type UseQueryResult,
} from '@tanstack/react-query';

import type { AppQueryKeys } from '#/base/queries/queryKeys';

export interface CacheOptions {
  /** Shows the data of the previous key while that of a new one loads. */
  keepPreviousData?: boolean;
  /** How long data stays in memory after its last use, in milliseconds. */
  cacheTime?: number;
}

export type QueryOptions<TFetched, TData = TFetched> = CacheOptions &
  Omit<UseQueryOptions<TFetched, Error, TData, AppQueryKeys>, 'queryKey' | 'queryFn' | 'gcTime' | 'placeholderData'>;

/**
 * Server data on a screen. `isPending` tells that there is none yet; a disabled query is pending too.
 * A fetch that has nothing to give resolves with null.
 */
export function useQuery<TFetched, TData = TFetched>(
  queryKey: AppQueryKeys,
  fetch: (context: QueryFunctionContext<AppQueryKeys>) => Promise<TFetched> | TFetched,
  { keepPreviousData, cacheTime, ...options }: QueryOptions<TFetched, TData> = {},
): UseQueryResult<TData> {
  return useKitQuery<TFetched, Error, TData, AppQueryKeys>({
    ...options,
    ...(cacheTime !== undefined && { gcTime: cacheTime }),
    ...(keepPreviousData && { placeholderData: keepPrevious }),
    queryKey,
    queryFn: fetch,
  });
}

export { keepPrevious as keepPreviousData, useKitInfiniteQuery as useInfiniteQuery };
