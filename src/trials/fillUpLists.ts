import type { Query } from '@tanstack/react-query';

import { queryClient } from '#/base/queries/queryClient';

import type { ClinicalTrialSearchOptions, ClinicalTrialsPage, SearchPages } from './trialSearch';
import { trialIdOf, updateInfiniteQueryPageData, type TrialId } from './visibilityEdits';

type FetchPage = (options: ClinicalTrialSearchOptions | undefined, next?: string) => Promise<ClinicalTrialsPage>;

/**
 * The server doesn't count hidden trials: once a hide is stored, what follows moves up into pages that are loaded already,
 * and the next page would leave it out. So the last page is asked for again, and what is new in it joins the list. To be
 * called before the change is sent; gives what to do when it is stored.
 */
export function prepareToFillUp(id: TrialId, isHidden: boolean, fetchPage: FetchPage): () => Promise<void> {
  const lists = queryClient.getQueryCache().findAll({ queryKey: ['clinicalTrials', 'list'], type: 'active' });
  const ends = lists.map((list) => ({ list, last: Math.max(0, pagesOf(list).pages.length - 1) }));
  const isFetching = lists.some(({ state }) => state.fetchStatus === 'fetching');

  return async () => {
    await Promise.all(lists.map(({ promise }) => promise?.catch(() => {})));
    // What was on its way when the change was made may not know of it.
    if (isFetching) updateInfiniteQueryPageData(id, isHidden);
    if (isHidden) await Promise.all(ends.map(({ list, last }) => fillUp(list, last, fetchPage)));
  };
}

async function fillUp(list: Query, last: number, fetchPage: FetchPage): Promise<void> {
  const { pages, pageParams } = pagesOf(list);
  for (const [index, page] of pages.entries()) {
    if (index < last) continue;
    if (!page.next) return;
    const path = pageParams[index];
    const fresh = await fetchPage(page.options, path);
    queryClient.setQueryData<SearchPages>(list.queryKey, (data) =>
      data && data.pageParams[index] === path ? join(data, index, fresh) : undefined,
    );
  }
}

function join(data: SearchPages, index: number, fresh: ClinicalTrialsPage): SearchPages {
  const known = new Set(data.pages.flatMap(({ results }) => results.map(trialIdOf)));
  const added = fresh.results.filter((trial) => !known.has(trialIdOf(trial)));
  const pages = data.pages.map((page, at) => (at === index ? { ...fresh, results: [...page.results, ...added] } : page));
  return { ...data, pages };
}

function pagesOf({ queryKey }: Query): SearchPages {
  return queryClient.getQueryData<SearchPages>(queryKey) ?? { pages: [], pageParams: [] };
}
