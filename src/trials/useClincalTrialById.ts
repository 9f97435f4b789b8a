import { useQuery } from '#/base/queries/useQuery';

import type { ClinicalTrial } from './clinicalTrial';
import { clinicalTrialsService } from './clinicalTrialsService';
import { useClinicalTrialsInfiniteQuery } from './useClinicalTrialsInfiniteQuery';
import type { TrialId } from './visibilityEdits';

/** A trial by its id; null until it is loaded. */
export function useClincalTrialById(id?: TrialId | null): ClinicalTrial | null {
  const { data: list } = useClinicalTrialsInfiniteQuery();
  const { data: trial } = useQuery(
    ['clinicalTrials', 'single', id ?? undefined],
    () => clinicalTrialsService.fetchClinicalTrialById(id),
    { keepPreviousData: true },
  );
  const listed = list?.pages.flatMap(({ results }) => results).find((one) => one.id !== undefined && one.id === id);
  return trial ?? listed ?? null;
}
