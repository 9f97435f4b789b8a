import { apiClient } from '#/base/api/apiClient';
import { pathOf } from '#/base/api/url';
import { isContentGraph, type ContentGraph } from '#/content/static/contentGraph';

import { listIn } from '../changes';
import { readCatalogueMedication } from '../medicationReaders';
import type { CatalogueMedication } from '../userMedication';

/** The medications of the catalogue. Its callers handle a failure. */
class MedicationsService {
  async searchMedications(text: string): Promise<CatalogueMedication[]> {
    return listIn(readCatalogueMedication, (await apiClient.get(pathOf('medications', 'search', text))).data);
  }

  /** Null when the page can't be shown. */
  async getContentForMedication(id: number): Promise<ContentGraph | null> {
    const { data: body } = await apiClient.get(pathOf('content-pages', 'byMedication', id));
    const content = Object(Object(body).data).content;
    return isContentGraph(content) ? content : null;
  }
}

export const medicationsService = new MedicationsService();
