import type { TreatmentDose } from '../tracker/doseDays';
import type { MedicationDose } from '../userMedication';
import { userDosesService } from '../userDosesService';
import type { Member } from './doseSubject';

type Outcome = Promise<MedicationDose | null>;

interface Answer {
  isChecked: boolean;
  change: (doseId: number) => Outcome;
  add: (memberId: number, regimenId?: number) => Outcome;
}

/**
 * Corrects what an entry of the log holds of one member. That can be several doses, if it was logged twice in a minute:
 * they change together. A member that is no longer ticked loses them, and gives none.
 */
export async function changeMember({ doses, user_treatment_id }: TreatmentDose, { id }: Member, answer: Answer) {
  const logged = doses.filter(({ user_medication_id }) => user_medication_id === id);
  if (answer.isChecked) {
    return Promise.all(logged.length > 0 ? logged.map((dose) => answer.change(dose.id)) : [answer.add(id, user_treatment_id)]);
  }
  await Promise.all(logged.map((dose) => userDosesService.deleteDose(dose.id)));
  return [];
}
