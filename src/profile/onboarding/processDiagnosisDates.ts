import { processDateToExcludeTimezone } from '#/base/dates';

export interface DiagnosisDates {
  initialDiagnosisDate?: Date;
  /** When the cancer was found to have spread. */
  metastaticDiagnosisDate?: Date;
}

/** The backend keeps days as midnight UTC: whatever the hour and the zone, it gets the day that the person has picked. */
export function processDiagnosisDates({ initialDiagnosisDate, metastaticDiagnosisDate }: DiagnosisDates): DiagnosisDates {
  return {
    initialDiagnosisDate: processDateToExcludeTimezone(initialDiagnosisDate),
    metastaticDiagnosisDate: processDateToExcludeTimezone(metastaticDiagnosisDate),
  };
}
