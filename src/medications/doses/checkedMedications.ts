import type { DoseSubject } from './doseSubject';

/** Which members of a regimen are ticked, by their ids. */
export type CheckedMedications = Readonly<Record<number, boolean>>;

export type CheckAction = { type: 'check' | 'uncheck'; id: number };

export function checkedMedicationsReducer(checked: CheckedMedications, { type, id }: CheckAction): CheckedMedications {
  if (type !== 'check' && type !== 'uncheck') throw new Error('Unrecognized action type');
  return { ...checked, [id]: type === 'check' };
}

/** An entry of the log begins with the members that it holds. */
export function initiallyChecked(subject: DoseSubject | undefined): CheckedMedications {
  if (subject?.kind !== 'dose' || subject.dose.kind !== 'treatmentDose') return {};
  return Object.fromEntries(subject.dose.doses.map(({ user_medication_id }) => [user_medication_id, true]));
}
