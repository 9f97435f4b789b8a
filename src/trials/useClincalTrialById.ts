import type { ClinicalTrial } from './clinicalTrial';

export function useClincalTrialById(_id?: number | string | null): ClinicalTrial | null {
  return null;
}
