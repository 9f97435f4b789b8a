import { useRef } from 'react';

import { trackError } from '#/analytics/errors';
import { cancelQueries, queryClient } from '#/base/queries/queryClient';
import type { UserLocation } from '#/records/careTeam/locationService';

import type { ClinicalTrial } from '../clinicalTrial';
import { clinicalTrialsService } from '../clinicalTrialsService';
import type { ClinicalTrialFilterKey, ClinicalTrialSearchOptions, ClinicalTrialSortKey } from '../trialSearch';
import { useClinicalTrialsInfiniteQuery } from '../useClinicalTrialsInfiniteQuery';

export class ClinicalTrialsLoadMoreError extends Error {
  override name = 'ClinicalTrialsLoadMoreError';
}

const NO_TRIALS: ClinicalTrial[] = [];

/** The trials to show under a choice of order and filters. While the answer to a new choice is on its way there are none. */
export function useFilteredClinicalTrials(
  sortKey: ClinicalTrialSortKey,
  filters: ClinicalTrialFilterKey[],
  userLocation?: UserLocation,
) {
  const options: ClinicalTrialSearchOptions = { sortKey, filters, userLocation };
  const search = useClinicalTrialsInfiniteQuery(options);
  const reportedError = useRef<Error | null>(null);

  const pages = search.data?.pages ?? [];
  const loadedOptions = pages[0]?.options;
  const isOfSort = !loadedOptions?.sortKey || loadedOptions.sortKey === sortKey;
  const isOfFilters = !loadedOptions?.filters || String(loadedOptions.filters) === String(filters);
  /** Until the connection is back, nothing is on its way. */
  const isPaused = search.fetchStatus === 'paused';
  const isLoadingOrRefetching = !isPaused && (search.isFetching || !isOfSort);

  const listed = isOfSort && isOfFilters ? pages.flatMap(({ results }) => results) : NO_TRIALS;
  const data = filters.includes('ShowHidden') ? listed : listed.filter(({ isHidden }) => !isHidden);

  const key = clinicalTrialsService.queryKeyFromSearchOptions(options);

  async function loadMore(): Promise<void> {
    // What is drawn lags behind a fast scroll.
    const isIdle = queryClient.getQueryState(key)?.fetchStatus === 'idle';
    if (!isIdle || isLoadingOrRefetching || !pages.at(-1)?.next) return;
    if (search.error) {
      if (reportedError.current === search.error) return;
      reportedError.current = search.error;
      trackError(new ClinicalTrialsLoadMoreError('There was an error loading more clinical trials'), { error: search.error });
      return;
    }
    const { error } = await search.fetchNextPage({ cancelRefetch: false });
    if (error) trackError(error);
  }

  /** Doesn't wait for the end of a pause between two attempts. */
  async function refetch(): Promise<void> {
    await cancelQueries(key);
    await search.refetch();
  }

  return {
    data,
    loadedOptions,
    totalResults: pages[0]?.totalResults ?? 0,
    hasAnyResults: data.length > 0,
    /** The last attempt has failed; others may follow. */
    hasFailed: search.isError || isPaused || search.failureCount > 0,
    loadMore,
    isLoadingOrRefetching,
    isFetchingNextPage: search.isFetchingNextPage,
    refetch,
  };
}
