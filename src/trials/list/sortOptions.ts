import type { ClinicalTrialSortKey } from '../trialSearch';

interface SortTab {
  sortKey: ClinicalTrialSortKey;
  title: string;
}

/** In the order of the tabs. */
export const tabOptionsByKey: Readonly<Record<ClinicalTrialSortKey, SortTab>> = {
  recent: { sortKey: 'recent', title: 'Recent' },
  relevance: { sortKey: 'relevance', title: 'Relevant' },
  distance: { sortKey: 'distance', title: 'Nearest' },
};

const ROUTE_OPTIONS = new Map<unknown, ClinicalTrialSortKey>([
  ['recent', 'recent'],
  ['relevant', 'relevance'],
  ['nearest', 'distance'],
]);

/** What links to the list call its orders. */
export function convertRouteSortOptionToApiSortKey(sortOption: unknown): ClinicalTrialSortKey | undefined {
  return ROUTE_OPTIONS.get(sortOption);
}
