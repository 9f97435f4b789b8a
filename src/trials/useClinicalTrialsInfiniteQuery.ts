import { replaceEqualDeep } from '@tanstack/react-query';

import { useInfiniteQuery } from '#/base/queries/useQuery';

import { clinicalTrialsService } from './clinicalTrialsService';
import { isLocationError } from './locationError';
import type { ClinicalTrialSearchOptions, ClinicalTrialsPage, SearchPages } from './trialSearch';

/**
 * The trials that a search finds, page by page. It goes on trying until it has an answer: with growing pauses, and not
 * while the device is offline. Only without a position it gives up at once.
 */
export function useClinicalTrialsInfiniteQuery(options?: ClinicalTrialSearchOptions) {
  return useInfiniteQuery({
    queryKey: clinicalTrialsService.queryKeyFromSearchOptions(options),
    queryFn: ({ pageParam }) => clinicalTrialsService.fetchSearchPage(options, pageParam),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ next }: ClinicalTrialsPage) => next || undefined,
    placeholderData: (previous) => previous,
    refetchOnMount: 'always',
    refetchOnWindowFocus: false,
    // All loaded pages would come again each time that a bad connection does.
    refetchOnReconnect: ({ state }) => state.data === undefined,
    retry: (_failures, error) => !isLocationError(error),
    networkMode: 'offlineFirst',
    structuralSharing: (before, after) => replaceEqualDeep(before, keepChanges(before, after)),
  });
}

/** A page that arrives brings the pages before it as they were when it was asked for. What was hidden since stays so. */
function keepChanges(before: unknown, after: unknown): unknown {
  if (!isSearch(before) || !isSearch(after) || after.pages.length <= before.pages.length) return after;
  return { ...after, pages: [...before.pages, ...after.pages.slice(before.pages.length)] };
}

function isSearch(data: unknown): data is SearchPages {
  return typeof data === 'object' && data !== null && 'pages' in data;
}
