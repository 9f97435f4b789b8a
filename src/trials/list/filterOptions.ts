/*
 * Holds the label of each trial filter and derives the list of keys from the same table.
 */
import type { ClinicalTrialFilterKey } from '../trialSearch';

/** In the order in which people find them. */
export const FILTER_LABELS: Readonly<Record<ClinicalTrialFilterKey, string>> = {
  Interventional: 'Interventional',
  NonInterventional: 'Non-interventional',
  NoSurgery: 'Exclude Surgery',
  NoRadiation: 'Exclude Radiation',
  PhaseI: 'Phase 1',
  PhaseII: 'Phase 2',
  PhaseIII: 'Phase 3',
  PhaseIV: 'Phase 4',
  ShowHidden: 'Show Hidden',
};

/**
 * Object.keys keeps the order in which these names are written, so moving a label moves its key.
 */
export const FILTER_KEYS = Object.keys(FILTER_LABELS) as ClinicalTrialFilterKey[];
