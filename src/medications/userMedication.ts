/** A medication of the catalogue. */
export interface CatalogueMedication {
  id: number;
  name: string;
  schedulingEnabled?: boolean;
  suggestedDosages?: string[];
  suggestedDosageUnit?: string;
  suggestedScheduleId?: number;
}

export type ScheduleData = { type: 'suggested'; id: number } | { type: 'custom'; description: string };

export interface MedicationScheduling {
  scheduleData: ScheduleData;
  /** Dates are texts as in "2026-03-31". */
  scheduleStartDate?: string | null;
  scheduleNumberOfCycles?: number | null;
  /** Times are wall-clock times as in "08:00:00". */
  reminders?: { time: string; timeZone: string }[] | null;
}

/** A medication that the user takes or has taken. It has no `id` until it is stored. */
export interface UserMedication {
  id?: number;
  medicationId?: number;
  name: string;
  status?: string;
  dosage?: string | null;
  foodInfo?: string | null;
  notes?: string | null;
  startDate?: string | null;
  endDate?: string | null;
  scheduling?: MedicationScheduling;
}

/** A regimen of several medications that the user takes as one. It has no `id` until it is stored. */
export interface UserTreatment {
  id?: number;
  treatment_zrve_id?: number;
  title: string;
  status?: string;
  notes?: string | null;
  startDate?: string | null;
  endDate?: string | null;
}
