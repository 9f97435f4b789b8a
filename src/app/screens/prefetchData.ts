import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { prefetchQuery } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { MINUTE_MILLIS, SECOND_MILLIS } from '#/base/time';

interface Prefetch {
  queryKey: AppQueryKeys;
  /** Gives what the query of the screen that reads the key gives. */
  fetch: () => Promise<unknown>;
  staleTime: number;
}

interface SymptomDay {
  symptomOccurrences?: unknown[];
}

const KEPT_FOR = 30 * MINUTE_MILLIS;

const MEDICAL_RECORD_SUMMARY = '/users/medicalRecordSummary?showDateRangeOfMrReport=true&hideInformationSection=true';

/** What the tabs show first. */
const PREFETCHES: Prefetch[] = [
  {
    queryKey: ['feeds'],
    fetch: () => getBody('/stream-activity-feeds/feeds/followed'),
    staleTime: MINUTE_MILLIS,
  },
  { queryKey: ['resources'], fetch: fetchResources, staleTime: 5 * MINUTE_MILLIS },
  { queryKey: ['medicalRecordSummary'], fetch: fetchMedicalRecordSummary, staleTime: MINUTE_MILLIS },
  { queryKey: ['medicalRecordsCta'], fetch: () => getBody('/modals/medicalRecordsCta'), staleTime: 5 * MINUTE_MILLIS },
  { queryKey: ['loggedSymptoms'], fetch: fetchLoggedSymptoms, staleTime: 5 * MINUTE_MILLIS },
  { queryKey: ['symptomsSections'], fetch: () => getBody('/symptoms/sections'), staleTime: 30 * SECOND_MILLIS },
];

/** Lets the tabs open on data that is there already. A screen whose data failed to come fetches it itself. */
export async function prefetchData(): Promise<void> {
  try {
    await Promise.all(
      PREFETCHES.map(({ queryKey, fetch, staleTime }) =>
        prefetchQuery(queryKey, fetch, { staleTime, cacheTime: KEPT_FOR }),
      ),
    );
  } catch (error) {
    trackError(error);
  }
}

async function getBody(path: string): Promise<unknown> {
  const { data } = await apiClient.get<unknown>(path);
  return data ?? null;
}

async function fetchResources() {
  const { status, data } = await apiClient.get<unknown>('/resources/componentOrder');
  return { status, data };
}

async function fetchMedicalRecordSummary() {
  const headers = { 'Cache-Control': 'no-cache' };
  const { data: body } = await apiClient.get<{ data?: unknown } | null>(MEDICAL_RECORD_SUMMARY, { headers });
  return body?.data ?? null;
}

async function fetchLoggedSymptoms() {
  const { data: body } = await apiClient.get<{ data?: SymptomDay[] } | null>('/symptom-occurrences');
  const symptomDays = body?.data ?? [];
  return { symptomDays, symptomOccurrences: symptomDays.flatMap((day) => day.symptomOccurrences ?? []) };
}
