import {
  keepPreviousData as keepPrevious,
  useInfiniteQuery as useKitInfiniteQuery,
  useQuery as useKitQuery,
  type InfiniteData,
  type QueryFunctionContext,
  type QueryKey,
  type UseInfiniteQueryOptions,
  type UseInfiniteQueryResult,
  type UseQueryOptions,
  type UseQueryResult,
} from '@tanstack/react-query';
import { useState } from 'react';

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
 * Server data on a screen. `isPending` tells that there is none yet; a disabled query is pending too. One that has failed
 * without data stays failed until there is some: `isFetching` tells that it is asked again.
 * A fetch that has nothing to give resolves with null.
 */
export function useQuery<TFetched, TData = TFetched>(
  queryKey: AppQueryKeys,
  fetch: (context: QueryFunctionContext<AppQueryKeys>) => Promise<TFetched> | TFetched,
  { keepPreviousData, cacheTime, ...options }: QueryOptions<TFetched, TData> = {},
): UseQueryResult<TData> {
  const result = useKitQuery<TFetched, Error, TData, AppQueryKeys>({
    ...options,
    ...(cacheTime !== undefined && { gcTime: cacheTime }),
    ...(keepPreviousData && { placeholderData: keepPrevious }),
    queryKey,
    queryFn: fetch,
  });
  return useLastingFailure(result);
}

/** The same for a list that grows page by page, with the kit's own options. */
export function useInfiniteQuery<TPage, TData = InfiniteData<TPage>, TKey extends QueryKey = QueryKey, TParam = unknown>(
  options: UseInfiniteQueryOptions<TPage, Error, TData, TKey, TParam>,
): UseInfiniteQueryResult<TData> {
  return useLastingFailure(useKitInfiniteQuery(options));
}

/**
 * The kit calls each reading the first one until there is data. Here one that has failed stays so while it is repeated:
 * a page that turned to "loading" would take down its parts, and these ask again as soon as they are back, for ever.
 */
function useLastingFailure<Result extends UseQueryResult<unknown>>(result: Result): Result {
  const [error, setError] = useState<Error | null>(null);
  if (result.isLoadingError && result.error !== error) setError(result.error);
  if (!result.isPending || !result.isFetchedAfterMount) return result;
  return Object.assign({}, result, {
    status: 'error',
    error,
    isError: true,
    isLoadingError: true,
    isPending: false,
    isLoading: false,
  });
}

export { keepPrevious as keepPreviousData };
