import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';

import type { CatalogueMedication } from './userMedication';

/** What people with the user's diagnosis often take: a medication, or a regimen of several. */
export type MedicationRecommendation =
  | { type: 'medication'; item: CatalogueMedication }
  | { type: 'treatment'; item: { id: number; zrve_id: number; zrve_title: string } };

const KNOWN_TYPES: unknown[] = ['medication', 'treatment'] satisfies MedicationRecommendation['type'][];

class MedicationsSearchService {
  /** The last good answer. */
  inMemoryRecommendations: MedicationRecommendation[] | undefined;

  async fetchRecommendations(): Promise<MedicationRecommendation[]> {
    const { data } = await apiClient.get<{ results?: MedicationRecommendation[] }>('/medications-search/recommended');
    const results = data?.results;
    const isList = Array.isArray(results);
    if (!isList) trackError(`Could not load recommendations from successful API call (type ${typeof data})`);
    this.inMemoryRecommendations = isList ? results.filter((result) => KNOWN_TYPES.includes(result?.type)) : [];
    return this.inMemoryRecommendations;
  }
}

export const medicationsSearchService = new MedicationsSearchService();
