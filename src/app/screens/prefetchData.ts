import { getAllSingleAiAgentProperties } from '#/ai/aiAgentQueries';
import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { prefetchQuery } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { MINUTE_MILLIS, SECOND_MILLIS } from '#/base/time';
import { fetchFollowedFeeds } from '#/community/feeds/feeds';
import { fetchMedicalRecordsCta, fetchMedicalRecordSummary } from '#/records/medicalRecords';
import { fetchLoggedSymptoms } from '#/symptoms/loggedSymptoms';
import { fetchSymptomsSections } from '#/symptoms/symptomSections';

interface Prefetch {
  queryKey: AppQueryKeys;
  /** Gives what the query of the screen that reads the key gives. */
  fetch: () => Promise<unknown>;
  staleTime: number;
}

const KEPT_FOR = 30 * MINUTE_MILLIS;

/** What the tabs show first. */
const PREFETCHES: Prefetch[] = [
  { queryKey: ['feeds'], fetch: fetchFollowedFeeds, staleTime: MINUTE_MILLIS },
  { queryKey: ['resources'], fetch: fetchResources, staleTime: 5 * MINUTE_MILLIS },
  { queryKey: ['medicalRecordSummary'], fetch: fetchMedicalRecordSummary, staleTime: MINUTE_MILLIS },
  { queryKey: ['medicalRecordsCta'], fetch: fetchMedicalRecordsCta, staleTime: 5 * MINUTE_MILLIS },
  { queryKey: ['loggedSymptoms'], fetch: () => fetchLoggedSymptoms(), staleTime: 5 * MINUTE_MILLIS },
  { queryKey: ['aiAgentProperties', 'all'], fetch: () => getAllSingleAiAgentProperties(), staleTime: 5 * MINUTE_MILLIS },
  { queryKey: ['symptomsSections'], fetch: () => fetchSymptomsSections(), staleTime: 30 * SECOND_MILLIS },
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

async function fetchResources() {
  const { status, data } = await apiClient.get<unknown>('/resources/componentOrder');
  return { status, data };
}
