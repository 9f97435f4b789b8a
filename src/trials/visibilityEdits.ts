import { queryClient } from '#/base/queries/queryClient';
import { isRecord } from '#/navigation/actions/dataDrivenAction';

import type { ClinicalTrial } from './clinicalTrial';
import type { ClinicalTrialsPage, SearchPages } from './trialSearch';

/*
 * A trial that is hidden or shown again lies in several places of the cache: in the pages of searches, and in rows among
 * the cards of Home and of the saved items.
 */

/** What the server knows a match by. */
export type TrialId = number | string;

export const trialIdOf = ({ id, trialId }: ClinicalTrial): TrialId | undefined => id ?? trialId;

const LISTS = ['clinicalTrials', 'list'];

/** Changes what the cache shows, before the server has heard of it. */
export function updateInfiniteQueryPageData(id: TrialId, isHidden: boolean): void {
  queryClient.setQueriesData<SearchPages | ClinicalTrialsPage>({ queryKey: LISTS }, (data) => {
    if (!data) return undefined;
    if (!('pages' in data)) return withVisibility(data, id, isHidden);
    const index = data.pages.findIndex(({ results }) => results.some((trial) => trialIdOf(trial) === id));
    return { ...data, pages: data.pages.map((page, at) => (at === index ? withVisibility(page, id, isHidden) : page)) };
  });
  updateRows(id, isHidden);
}

function withVisibility(page: ClinicalTrialsPage, id: TrialId, isHidden: boolean): ClinicalTrialsPage {
  const index = page.results.findIndex((trial) => trialIdOf(trial) === id);
  return { ...page, results: page.results.map((trial, at) => (at === index ? { ...trial, isHidden } : trial)) };
}

/** Changes the cards of the trial. Their queries stay as old as they are: no answer has come. */
function updateRows(id: TrialId, isHidden: boolean): void {
  const holdsCards = ([name]: readonly unknown[]) => name === 'screens' || String(name).endsWith('Component');
  for (const query of queryClient.getQueryCache().findAll({ predicate: ({ queryKey }) => holdsCards(queryKey) })) {
    const { data, dataUpdatedAt } = query.state;
    const changed = changeRows(data, id, isHidden);
    if (changed !== data) queryClient.setQueryData(query.queryKey, changed, { updatedAt: dataUpdatedAt });
  }
}

/** Gives back the very same value when it holds no row of this trial. */
function changeRows(value: unknown, id: TrialId, isHidden: boolean): unknown {
  if (Array.isArray(value)) {
    const entries: unknown[] = value.map((entry) => changeRows(entry, id, isHidden));
    return entries.some((entry, index) => entry !== value[index]) ? entries : value;
  }
  if (!isRecord(value)) return value;
  if (value.type === 'clinicalTrialResultsRow') {
    const { item } = value;
    return isRecord(item) && (item.id ?? item.trialId) === id ? { ...value, item: { ...item, isHidden } } : value;
  }
  const entries = Object.entries(value).map(([name, entry]) => [name, changeRows(entry, id, isHidden)] as const);
  return entries.some(([name, entry]) => entry !== value[name]) ? Object.fromEntries(entries) : value;
}
