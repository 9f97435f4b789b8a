/*
 * Serves the page for choosing a lab, the same for everyone.
 */
import type { Api } from '../api';
import { genomicLabsDocument } from './genomicsData';

export function genomicRoutes(api: Api): void {
  api.get('/content/genomic-labs.json', () => genomicLabsDocument);
}
