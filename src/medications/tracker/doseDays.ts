import { startOfDay } from 'date-fns';

import type { MedicationDose, UserMedication } from '../userMedication';

export type SingleDose = MedicationDose & { kind: 'medicationDose' };

/** The doses of one regimen that were taken, or skipped, together. The server knows only the doses. */
export interface TreatmentDose {
  kind: 'treatmentDose';
  user_treatment_id?: number;
  name: string;
  status: MedicationDose['status'];
  taken_at?: string | null;
  skipped_at?: string | null;
  /** All members of the regimen. */
  userMedications: UserMedication[];
  /** By name. */
  doses: MedicationDose[];
}

/** One row of the log. */
export type LogEntry = SingleDose | TreatmentDose;

/** The entries of one local day; its key can be read as a date. */
export type DoseDay = [key: string, entries: LogEntry[]];

type Timed = Pick<MedicationDose, 'status' | 'taken_at' | 'skipped_at'>;

/** When it was taken or skipped, as the server wrote it. */
export const doseTime = ({ status, taken_at, skipped_at }: Timed): string =>
  (status === 'taken' ? taken_at : skipped_at) ?? '';

const MINUTE = 60_000;

/** The log by days, newest first. */
export function buildDoseDays(doses: readonly MedicationDose[]): DoseDay[] {
  const days = new Map<number, LogEntry[]>();
  for (const dose of doses) {
    const day = startOfDay(new Date(doseTime(dose))).getTime();
    const entries = days.get(day) ?? [];
    days.set(day, entries);
    addToDay(entries, dose);
  }
  return [...days].sort(([one], [other]) => other - one).map(([day, entries]) => [String(new Date(day)), entries]);
}

/** Doses of a regimen stand together when less than a minute lies between them and the first. */
function addToDay(entries: LogEntry[], dose: MedicationDose): void {
  const { treatment_name, user_treatment_id, status, taken_at, skipped_at, userMedications = [] } = dose;
  if (!treatment_name) {
    entries.push({ ...dose, kind: 'medicationDose' });
    return;
  }
  const time = Date.parse(doseTime(dose));
  const group = entries.find(
    (entry) =>
      entry.kind === 'treatmentDose' &&
      entry.name === treatment_name &&
      entry.status === status &&
      Math.abs(Date.parse(doseTime(entry)) - time) < MINUTE,
  );
  if (group?.kind === 'treatmentDose') {
    group.doses.push(dose);
    group.doses.sort((one, other) => one.name.localeCompare(other.name));
  } else {
    const times = { taken_at, skipped_at };
    entries.push({ kind: 'treatmentDose', user_treatment_id, name: treatment_name, status, ...times, userMedications, doses: [dose] });
  }
}

/** A day with other entries, or other times, is another card. */
export function keyForDoseDay([day, entries]: DoseDay): string {
  return day + entries.map(({ kind, taken_at, skipped_at }) => `${kind}-${taken_at || skipped_at}`).join('-');
}
