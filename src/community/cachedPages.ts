import type { InfiniteData } from '@tanstack/react-query';

import type { PagedResults } from '#/base/queries/paging';
import { getQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { showChange } from '#/base/queries/showChange';

type CachedList<Item> = InfiniteData<PagedResults<Item>>;

/** What has been loaded of a list that grows page by page. */
export function cachedPages<Item>(queryKey: AppQueryKeys): PagedResults<Item>[] | undefined {
  return getQueryData<CachedList<Item>>(queryKey)?.pages;
}

/** `showChange` for such a list, one page after the other. */
export function showInPages<Item>(queryKey: AppQueryKeys, change: (items: Item[], page: number) => Item[]): void {
  showChange<CachedList<Item>>(queryKey, (list) => ({
    ...list,
    pages: list.pages.map((page, index) => ({ ...page, results: change(page.results, index) })),
  }));
}
