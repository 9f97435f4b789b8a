import { useQuery } from '#/base/queries/useQuery';

import { diseasesService, type Disease } from './diseasesService';

const NO_DISEASES: Disease[] = [];

/** The catalogue in its order. It is there at once, and asked for again whenever a screen that shows it opens. */
export function useDiseases(): Disease[] {
  const { data } = useQuery<Disease[]>(['diseases', 'all'], fetchCatalogue, {
    initialData: () => diseasesService.allDiseases,
    keepPreviousData: true,
  });
  return data ?? NO_DISEASES;
}

async function fetchCatalogue(): Promise<Disease[]> {
  const diseases = await diseasesService.fetchDiseases({ ignorePagination: true });
  // An answer that couldn't be used takes nobody's list away.
  return diseases.length > 0 ? diseasesService.sortByOrder(diseases) : diseasesService.allDiseases;
}
