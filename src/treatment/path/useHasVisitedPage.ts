import { appStatusService } from '#/base/appStatusService';

export const TREATMENT_PATH_PAGE = 'YourTreatmentPath';

/** The name itself when this device has seen the page before. */
export function useHasVisitedPage(pageName: string): string | undefined {
  return appStatusService.getVisitedPages().find((name) => name === pageName);
}
