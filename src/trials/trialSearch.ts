import type { UserLocation } from '#/records/careTeam/locationService';

import type { ClinicalTrial } from './clinicalTrial';

export type ClinicalTrialSortKey = 'recent' | 'relevance' | 'distance';

export type ClinicalTrialFilterKey =
  | 'Interventional'
  | 'NonInterventional'
  | 'NoSurgery'
  | 'NoRadiation'
  | 'PhaseI'
  | 'PhaseII'
  | 'PhaseIII'
  | 'PhaseIV'
  | 'ShowHidden';

export interface ClinicalTrialSearchOptions {
  sortKey?: ClinicalTrialSortKey;
  /** In the order in which they were ticked. */
  filters?: ClinicalTrialFilterKey[];
  userLocation?: UserLocation;
}

/** One page of the answer to a search. */
export interface ClinicalTrialsPage {
  results: ClinicalTrial[];
  /** Of the whole search. */
  totalResults: number;
  /** The server's path of the following page; none on the last. */
  next?: string;
  /** What the page was asked for with. */
  options?: ClinicalTrialSearchOptions;
}

/** The pages of a search as the cache keeps them, each with the path that it came from. */
export interface SearchPages {
  pages: ClinicalTrialsPage[];
  pageParams: (string | undefined)[];
}
