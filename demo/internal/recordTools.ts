import type { Api } from '../api';
import { expireRecordRequest, recordStatusOf } from '../records/recordRequest';

const yearMilliseconds = 365 * 86_400_000;

/** For staff: what happens to a signed request for medical records by itself, a little later. */
export function recordToolRoutes(api: Api): void {
  const setExpiration = (path: string, years: number) =>
    api.put(`/authorization-forms/${path}`, ({ account }) => {
      const expirationDate = Date.now() + years * yearMilliseconds;
      expireRecordRequest(account, expirationDate);
      return { status: recordStatusOf(account), expirationType: 'date', expirationDate: new Date(expirationDate).toISOString() };
    });

  setExpiration('medicalRecordAuthorization/extractPdfData', 1);
  setExpiration('testing/expireMrForms', -20);
}
