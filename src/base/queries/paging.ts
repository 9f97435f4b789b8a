import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { url, type QueryParams } from '#/base/api/url';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { keepPreviousData, useInfiniteQuery } from '#/base/queries/useQuery';

/** One page of a paged server list. */
export interface PagedResults<Item> {
  results: Item[];
  totalResults: number;
  /** A server path whose query part names the next page, or a cursor; absent on the last page. */
  next?: string;
}

/** What the caller filters or sorts by. */
type ListOptions = Record<string, unknown>;

/** A page beside the options it was fetched with. */
type Page<Item> = PagedResults<Item> & { options?: ListOptions };

interface AppInfiniteQuery<Item> {
  query: AppQueryKeys;
  fetch: (options: ListOptions & { next?: string }) => Promise<PagedResults<Item> | null | undefined>;
  options?: ListOptions;
  errorMessage?: string;
}

class LoadMoreError extends Error {
  override name = 'LoadMoreError';
}

const EMPTY_PAGE = { totalResults: 0, results: [] };

/** A list that grows page by page. Under new options it is empty until their first page has arrived. */
export function useAppInfiniteQuery<Item>({
  query,
  fetch,
  options,
  errorMessage = 'There was an error loading infinite query',
}: AppInfiniteQuery<Item>) {
  const list = useInfiniteQuery({
    queryKey: query,
    queryFn: async ({ pageParam: next }): Promise<Page<Item>> => ({
      ...((await fetch({ ...options, next })) ?? EMPTY_PAGE),
      options,
    }),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: (page: Page<Item>) => page.next,
    placeholderData: keepPreviousData,
    refetchOnMount: 'always',
    refetchOnWindowFocus: false,
  });

  const pages = list.data?.pages ?? [];
  const lastPageData = pages.at(-1);
  const isOfOtherOptions = lastPageData?.options && JSON.stringify(lastPageData.options) !== JSON.stringify(options);

  async function loadMore(): Promise<void> {
    if (list.error) return trackError(new LoadMoreError(errorMessage), { error: list.error });
    if (list.isFetchingNextPage || !lastPageData?.next) return;
    const { error } = await list.fetchNextPage();
    if (error) trackError(error);
  }

  return {
    data: isOfOtherOptions ? [] : pages.flatMap(({ results }) => results ?? []),
    lastPageData,
    loadMore,
    isLoadingOrRefetching: list.isLoading || list.isFetchingNextPage,
    isError: list.isError,
    refetch: list.refetch,
  };
}

interface PageRequest {
  urlPath: string;
  /** Of the page before; none for the first page. */
  next?: string;
  queryParams?: QueryParams;
}

/** Fetches one page. The caller names the type of the answer. */
export async function getWithNextPage<Answer>({ urlPath, next, queryParams }: PageRequest): Promise<Answer> {
  const params = next === undefined ? { page: '1', limit: '10', ...queryParams } : { ...queryParams, ...paramsOf(next) };
  const { data: body } = await apiClient.get(url(urlPath, { queryParams: params }));
  return typeof body === 'object' && body !== null && 'data' in body ? body.data : body;
}

function paramsOf(address: string): QueryParams {
  const [, query = ''] = address.split('?');
  return Object.fromEntries(new URLSearchParams(query));
}
