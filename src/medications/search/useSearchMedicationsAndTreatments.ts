/*
 * Holds the typed text and runs two debounced searches on it, then joins their states into one
 * answer for the page. The results stay in two lists, so one search can fail while the other still
 * delivers. Errors are reported in an effect.
 */
import { useEffect, useState } from 'react';

import { trackError } from '#/analytics/errors';
import { useDebouncedSearch } from '#/base/useDebouncedSearch';

import type { CatalogueMedication, CatalogueRegimen } from '../userMedication';
import { medicationsService } from './medicationsService';
import { treatmentsService } from './treatmentsService';

const PAUSE_MS = 500;

/** Looks for medications and for regimens, side by side, once typing pauses. */
export function useSearchMedicationsAndTreatments() {
  const [searchQuery, setSearchQuery] = useState('');
  const common = { searchQuery, debounceDelay: PAUSE_MS };
  const regimens = useDebouncedSearch({ ...common, queryKey: 'searchRegimens', search: searchRegimens });
  const medications = useDebouncedSearch({ ...common, queryKey: 'searchMedications', search: searchMedications });

  // Depends on the errors alone, so typing or a render with the same errors reports nothing again.
  useEffect(() => {
    [regimens.error, medications.error].forEach((error) => error && trackError(error));
  }, [regimens.error, medications.error]);

  const searches = [regimens, medications];
  // If only the regimens fail, this holds one search: hasFailed is true, and retry repeats that
  // one and leaves the medications alone.
  const failed = searches.filter(({ error }) => error);
  return {
    searchQuery,
    setSearchQuery,
    regimens: regimens.results,
    medications: medications.results,
    isLoading: searches.some(({ isFetching }) => isFetching),
    resultsFetched: searches.every(({ searchResultsFetched }) => searchResultsFetched),
    hasFailed: failed.length > 0,
    retry: () => failed.forEach((search) => search.forceUpdateQuery(searchQuery)),
  };
}

/** These can't stand in an address, and nothing is called so. */
const isNoName = (text: string) => text === '.' || text === '..';

/**
 * URL parsing drops a '.' segment and lets '..' climb one level, so 'treatments/search/..' would
 * reach another address. Such text gives an empty list without a request.
 */
async function searchMedications(text: string): Promise<CatalogueMedication[]> {
  return isNoName(text) ? [] : medicationsService.searchMedications(text);
}

/** The others are single medications, which the other search finds. */
async function searchRegimens(text: string): Promise<CatalogueRegimen[]> {
  const regimens = isNoName(text) ? [] : await treatmentsService.searchTreatments(text);
  return regimens.filter(({ treatment_method }) => treatment_method === 'multiple-drug');
}
