/*
 * Turns typed text into a paged list of diseases. The text is debounced first, and the settled
 * value is both the query key and what is sent, so each settled text has its own cached pages. A
 * failed request is reported and counts as an empty page.
 */
import { useState } from 'react';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { keepPreviousData, useInfiniteQuery } from '#/base/queries/useQuery';
import { useDebounce } from '#/base/useDebounce';

import { diseasesService, OTHER_SLUG, type Disease } from '../diseases/diseasesService';

const DEBOUNCE_DELAY = 500;

/** Searches the catalogue for what is typed. Whatever it finds, the "Other" disease ends the list. */
export function useCancerSearch(onboarding: boolean, timeline_update: boolean) {
  const [text, setText] = useState('');
  const { debounced, isDebouncing, forceUpdate } = useDebounce(text, DEBOUNCE_DELAY);

  async function search(page: number): Promise<Disease[]> {
    // Further pages belong to the same search and are not logged again.
    if (page === 1) {
      logAnalyticsEvent('CancerSelection-Search-Search', { search_query: debounced, onboarding, timeline_update });
    }
    try {
      return await diseasesService.fetchDiseases({ query: debounced, page });
    } catch (cause) {
      trackError(new Error('Error when searching for diseases', { cause }), { text }, { reportToAmplitude: false });
      return [];
    }
  }

  const { data, isFetching, isFetchingNextPage, hasNextPage, fetchNextPage, refetch } = useInfiniteQuery({
    queryKey: ['diseases', 'search', debounced],
    queryFn: ({ pageParam }) => search(pageParam),
    initialPageParam: 1,
    // After two pages with results the next is 3; an empty page, failed ones included, ends the
    // paging.
    getNextPageParam: (lastPage, pages) => (lastPage.length > 0 ? pages.length + 1 : undefined),
    placeholderData: keepPreviousData,
    enabled: debounced !== '',
  });

  return {
    results: text && data ? withOtherLast(data.pages.flat()) : NO_RESULTS,
    forceUpdateQuery: (typed: string) => {
      // An unchanged text would leave the query key as it is and fetch nothing, hence the explicit
      // refetch.
      if (typed === debounced) void refetch();
      else forceUpdate(typed);
    },
    isLoadingOrRefetching: isDebouncing || (isFetching && !isFetchingNextPage),
    loadMore: () => {
      if (hasNextPage && !isFetching) void fetchNextPage();
    },
    debouncableSearchQuery: text,
    setDebouncableSearchQuery: setText,
  };
}

const NO_RESULTS: Disease[] = [];

/**
 * Drops "Other" from the results before adding it, so it appears once. An empty list stays empty.
 */
function withOtherLast(found: Disease[]): Disease[] {
  if (found.length === 0) return found;
  return [...found.filter(({ slug }) => slug !== OTHER_SLUG), diseasesService.otherDisease];
}
