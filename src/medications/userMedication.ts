export interface SuggestedSchedule {
  /** Short, for a list. */
  summary?: string;
  description?: string;
  /** Times as in "08:00:00". */
  suggestedReminderTimes?: string[];
}

/** A medication of the catalogue. */
export interface CatalogueMedication {
  id: number;
  name: string;
  wkLexiDocumentId?: string;
  /** What the assistant calls it; some records have the other spelling. */
  nameKey?: string;
  name_key?: string;
  otherDrugNames?: { us?: string[]; generic?: string[] };
  subtitle?: string;
  schedulingEnabled?: boolean;
  suggestedDosages?: string[];
  suggestedDosageUnit?: string;
  suggestedScheduleId?: number;
  suggestedSchedule?: SuggestedSchedule;
  /** Whether the user takes it now; only the app itself says so. */
  currentMedication?: boolean;
}

/** A treatment of the catalogue with several medications. */
export interface CatalogueRegimen {
  id: number;
  zrve_id: number;
  zrve_title: string;
  zrve_subtitle?: string;
  /** Markdown. */
  description?: string;
  medications?: CatalogueMedication[];
  /** "multiple-drug" for those that people search for. */
  treatment_method?: string;
  /** Whether the user takes it now; only the app itself says so. */
  currentTreatment?: boolean;
}

export type ScheduleData = { type: 'suggested'; id: number } | { type: 'custom'; description: string };

/** A wall-clock time as in "08:00:00", in the zone in which it was set. */
export interface Reminder {
  time: string;
  timeZone: string;
}

export interface MedicationScheduling {
  scheduleData: ScheduleData;
  /** Dates are texts as in "2026-03-31". */
  scheduleStartDate?: string | null;
  scheduleNumberOfCycles?: number | null;
  reminders?: Reminder[] | null;
}

/** A medication that the user takes or has taken. It has no `id` until it is stored. */
export interface UserMedication {
  id?: number;
  /** Of the catalogue; some records have the other spelling. */
  medicationId?: number;
  medication_id?: number;
  wkLexiDocumentId?: string;
  name: string;
  Medication?: CatalogueMedication;
  /** "enabled" for what is taken now, "disabled" for what belongs to the past. */
  status?: string;
  doseType?: string;
  dosage?: string | null;
  foodInfo?: string | null;
  notes?: string | null;
  startDate?: string | null;
  endDate?: string | null;
  schedule?: null;
  scheduling?: MedicationScheduling;
  /** Shown for the members of a regimen. */
  subtitle?: string;
}

/** What is stored together: the backend takes the schedule from `scheduling`, and none when that is absent. */
export interface UserMedicationWithScheduling {
  userMedication: UserMedication;
  scheduling?: MedicationScheduling;
}

export const withScheduling = (userMedication: UserMedication): UserMedicationWithScheduling => ({
  userMedication,
  scheduling: userMedication.scheduling,
});

/** A regimen of several medications that the user takes as one. It has no `id` until it is stored. */
export interface UserTreatment {
  id?: number;
  treatment_zrve_id?: number;
  title: string;
  subtitle?: string;
  /** Markdown. */
  description?: string;
  status?: string;
  notes?: string | null;
  startDate?: string | null;
  endDate?: string | null;
  /** Of the catalogue. */
  Medications?: CatalogueMedication[];
  /** Those that doses are logged for; the server makes them with the regimen. */
  UserMedications?: UserMedication[];
}

/** One time at which a medication was taken or skipped. */
export interface MedicationDose {
  id: number;
  user_medication_id: number;
  name: string;
  status: 'taken' | 'skipped';
  taken_at?: string | null;
  skipped_at?: string | null;
  notes?: string | null;
  /** Of a dose that belongs to a regimen, as the next two. */
  user_treatment_id?: number;
  treatment_name?: string;
  /** All members of the regimen. */
  userMedications?: UserMedication[];
}

export type Stored<Kept extends { id?: number }> = Kept & { id: number };

export function isUserMedication(record?: UserMedication): record is Stored<UserMedication> {
  return record?.id !== undefined;
}

export function isUserTreatment(record?: UserTreatment): record is Stored<UserTreatment> {
  return record?.id !== undefined;
}

/** The id under which the catalogue has it. */
export function catalogueIdOf(record?: UserMedication): number | undefined {
  return record?.medicationId ?? record?.medication_id;
}
