/*
 * Registers the routes for treatments, diseases and the diagnosis, and hands the timeline and the
 * clinical details to their own modules. The reading routes build their answers from the sample
 * data on each request. The writing routes check the body first and then change the caller's
 * profile in place, so a refused request leaves it as it was.
 */
import type { Api } from '../api';
import { anything, boolean, optional, read, text } from '../input';
import { Refusal } from '../refusal';
import { clinicalDetailsRoutes } from './clinicalDetails';
import { diseases } from './diseasesData';
import { timelineRoutes } from './timeline';
import { treatmentPath } from './treatmentPathData';
import { sourceMarkdown } from './treatmentsData';

const pageSize = 10;

export function treatmentRoutes(api: Api): void {
  timelineRoutes(api);
  clinicalDetailsRoutes(api);

  api.get('/treatment-path', ({ profile, origin }) => ({ data: treatmentPath(profile.disease, origin) }));

  api.get('/content/treatment-details-source.json', () => ({ content: sourceMarkdown }));

  api.open.get('/diseases/search', ({ query, origin }) => {
    // A missing or blank query becomes an empty string, which every name includes, so the whole
    // list matches.
    const wanted = (query.query ?? '').trim().toLowerCase();
    const found = diseases(origin).filter(({ name }) => name.toLowerCase().includes(wanted));
    // Only the exact text 'true' turns paging off.
    if (query.ignorePagination === 'true') return { results: found };
    // Pages count from 1. Page 2 starts at 10 and ends before 20; a missing page, 0, a negative
    // number or text that isn't a number gives page 1. A page past the end is empty.
    const start = (Math.max(1, Number(query.page) || 1) - 1) * pageSize;
    return { results: found.slice(start, start + pageSize) };
  });

  api.put('/users/set-patient-disease', ({ profile, body, origin }) => {
    const { disease: slug, resetPreviousDates } = read(body, { disease: text, resetPreviousDates: optional(boolean) });
    const disease = diseases(origin).find((one) => one.slug === slug);
    if (!disease) throw new Refusal(400, 'This kind of cancer is not in the list.');
    // The slug and its marketing code change together, so they can't describe two different
    // diseases.
    Object.assign(profile, { disease: slug, marketingDiseaseCode: disease.marketingCode });
    if (resetPreviousDates) Object.assign(profile, { initialDiagnosisDate: undefined, metastaticDiagnosisDate: undefined });
  });

  api.put('/users/set-patient-properties', ({ profile, body }) => {
    Object.assign(profile, read(body, { hormoneStatus: anything, her2Status: anything, pik3caStatus: anything }));
  });

  api.put('/users/set-diagnosis-date', ({ profile, body }) => {
    const dates = read(body, { initialDiagnosisDate: optional(text), metastaticDiagnosisDate: optional(text) });
    // One bad date refuses the request before either is stored. A date that isn't sent has to be
    // absent from dates, since String(undefined) doesn't parse; its stored value then stays.
    if (Object.values(dates).some((date) => Number.isNaN(Date.parse(String(date))))) {
      throw new Refusal(400, 'This is not a date.');
    }
    Object.assign(profile, dates);
  });
}
