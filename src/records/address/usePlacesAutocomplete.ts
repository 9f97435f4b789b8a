import { trackError } from '#/analytics/errors';
import { useDebouncedSearch } from '#/base/useDebouncedSearch';

import { findPlaces, type PlaceResult } from './places';

/** Addresses for what has been typed so far, at every letter. */
export function usePlacesAutocomplete({ searchQuery }: { searchQuery: string }) {
  return useDebouncedSearch<PlaceResult>({
    searchQuery,
    debounceDelay: 0,
    queryKey: 'autocompleteUserAddress',
    allowEmptySearch: true,
    search: (text, { signal }) => searchOrReport(text, signal),
  });
}

/** A search that fails has found nothing: the address can still be entered by hand. */
async function searchOrReport(searchQuery: string, signal: AbortSignal): Promise<PlaceResult[]> {
  try {
    return await findPlaces(searchQuery, signal);
  } catch (cause) {
    if (signal.aborted) throw cause;
    trackError('Error when autocompleting places', { cause, searchQuery }, { reportToAmplitude: false });
    return [];
  }
}
