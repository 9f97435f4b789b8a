import { findRegimen, type CatalogueMedicine } from './catalogue';

type Status = 'enabled' | 'disabled';

export interface Scheduling {
  scheduleData: { type: 'suggested'; id: number } | { type: 'custom'; description: string };
  scheduleStartDate: string | null;
  scheduleNumberOfCycles: number | null;
  /** As in "08:00:00" and "Europe/Berlin". */
  reminders: { time: string; timeZone: string }[] | null;
}

interface Kept {
  id: number;
  /** Past ones are disabled. */
  status: Status;
  notes: string | null;
  /** As in "2026-03-31". */
  startDate: string | null;
  endDate: string | null;
}

export interface UserMedicine extends Kept {
  medicationId: number;
  wkLexiDocumentId: string;
  name: string;
  Medication: CatalogueMedicine;
  doseType: string;
  dosage: string | null;
  foodInfo: string | null;
  schedule: null;
  scheduling?: Scheduling;
}

/** Its medicines stand in no list but its own. */
export interface UserRegimen extends Kept {
  treatment_zrve_id: number;
  title: string;
  subtitle: string;
  description: string;
  UserMedications: UserMedicine[];
}

export interface Dose {
  id: number;
  user_medication_id: number;
  name: string;
  status: 'taken' | 'skipped';
  taken_at: string | null;
  skipped_at: string | null;
  reason?: string;
  notes?: string;
  /** Of a dose that belongs to a regimen. */
  user_treatment_id?: number;
  treatment_name?: string;
  userMedications?: Omit<UserMedicine, 'Medication'>[];
}

/** What a person takes or has taken, and when: newest first. */
export interface Cabinet {
  medicines: UserMedicine[];
  regimens: UserRegimen[];
  doses: Dose[];
}

let lastId = 2000;
/** No two people have the same: a reminder names its medicine by the id alone. */
const newId = () => ++lastId;

export function createMedicine(catalogued: CatalogueMedicine, fields: Partial<UserMedicine> = {}): UserMedicine {
  return {
    medicationId: catalogued.id,
    wkLexiDocumentId: catalogued.wkLexiDocumentId,
    name: catalogued.name,
    Medication: catalogued,
    status: 'enabled',
    doseType: 'as_needed',
    dosage: null,
    foodInfo: null,
    notes: null,
    startDate: null,
    endDate: null,
    schedule: null,
    ...fields,
    id: newId(),
  };
}

/** With its medicines; nothing when the catalogue has no such regimen. */
export function createRegimen(catalogueId: unknown, fields: Partial<UserRegimen> = {}): UserRegimen | undefined {
  const catalogued = findRegimen(catalogueId);
  if (!catalogued) return undefined;
  return {
    treatment_zrve_id: catalogued.zrve_id,
    title: catalogued.zrve_title,
    subtitle: catalogued.zrve_subtitle,
    description: catalogued.description,
    status: 'enabled',
    notes: null,
    startDate: null,
    endDate: null,
    ...fields,
    id: newId(),
    UserMedications: catalogued.medications.map((medicine) => createMedicine(medicine)),
  };
}

/** The medicine and, for one that belongs to a regimen, that regimen. */
export function findInCabinet({ medicines, regimens }: Cabinet, id: number) {
  const regimen = regimens.find(({ UserMedications }) => UserMedications.some((one) => one.id === id));
  const medicine = [...medicines, ...(regimen?.UserMedications ?? [])].find((one) => one.id === id);
  return { medicine, regimen };
}

export function createDose(medicine: UserMedicine, fields: Pick<Dose, 'status'> & Partial<Dose>, regimen?: UserRegimen): Dose {
  return {
    id: newId(),
    user_medication_id: medicine.id,
    name: medicine.name,
    taken_at: null,
    skipped_at: null,
    ...fields,
    ...(regimen && {
      user_treatment_id: regimen.id,
      treatment_name: regimen.title,
      userMedications: regimen.UserMedications.map(({ Medication: _, ...member }) => member),
    }),
  };
}

export const timeOf = ({ status, taken_at, skipped_at }: Dose) => String(status === 'taken' ? taken_at : skipped_at);
