import type { ClinicalTrial } from './clinicalTrial';

export function ClinicalTrialResultRow(_props: { item: ClinicalTrial }) {
  return null;
}
