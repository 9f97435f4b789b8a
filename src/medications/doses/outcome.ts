import type { MedicationDose } from '../userMedication';

export type DisplayToast = (message: string) => void;

/** Says so only when the server has every one of the doses; the service has told of those that failed. */
export function tellLogged(
  name: string,
  status: MedicationDose['status'],
  doses: (MedicationDose | null)[],
  displayToast: DisplayToast,
): void {
  if (doses.length > 0 && doses.every(Boolean)) displayToast(`${name} was logged as ${status}`);
}
