/*
 * Asks the API for the regimens that match a text and reads the answer into catalogue regimens.
 */
import { apiClient } from '#/base/api/apiClient';
import { pathOf } from '#/base/api/url';

import { listIn } from '../changes';
import { readCatalogueRegimen } from '../medicationReaders';
import type { CatalogueRegimen } from '../userMedication';

/** The regimens of the catalogue. Its callers handle a failure. */
class TreatmentsService {
  /**
   * The text becomes part of the path, which is why searchRegimens holds back '.' and '..'.
   */
  async searchTreatments(text: string): Promise<CatalogueRegimen[]> {
    return listIn(readCatalogueRegimen, (await apiClient.get(pathOf('treatments', 'search', text))).data);
  }
}

export const treatmentsService = new TreatmentsService();
