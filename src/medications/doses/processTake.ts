import { logAnalyticsEvent, logEvent } from '#/analytics/events';
import { logSafeMedicationDose, logSafeTreatmentDose, logSafeUserMedication, logSafeUserTreatment } from '#/analytics/safeData';

import type { SingleDose, TreatmentDose } from '../tracker/doseDays';
import type { Stored, UserMedication, UserTreatment } from '../userMedication';
import { userDosesService } from '../userDosesService';
import { changeMember } from './changeMember';
import type { CheckedMedications } from './checkedMedications';
import { membersOf, type DoseSubject, type Member } from './doseSubject';
import { tellLogged, type DisplayToast } from './outcome';

interface Take {
  selectedDate: Date;
  displayToast: DisplayToast;
}

/** Logs as taken what the page is about, and of a regimen the ticked members. */
export function processTake(subject: DoseSubject, checked: CheckedMedications, take: Take): Promise<void> {
  if (subject.kind === 'medication') return takeMedication(subject.userMedication, take);
  if (subject.kind === 'treatment') return takeRegimen(subject.userTreatment, membersOf(subject), checked, take);
  return subject.dose.kind === 'medicationDose'
    ? takeLoggedDose(subject.dose, take)
    : takeLoggedRegimen(subject.dose, membersOf(subject), checked, take);
}

async function takeMedication(userMedication: Stored<UserMedication>, take: Take): Promise<void> {
  const { selectedDate, displayToast } = take;
  logEvent('user-takeMedication', {
    isRegimen: false,
    userMedication: logSafeUserMedication(userMedication),
    userTreatment: logSafeUserTreatment(),
    selectedDate,
  });
  logClick(take, { medication_name: userMedication.name });
  const dose = await userDosesService.takeMedicationDose(userMedication.id, selectedDate);
  tellLogged(userMedication.name, 'taken', [dose], displayToast);
}

async function takeRegimen(
  userTreatment: Stored<UserTreatment>,
  members: Member[],
  checked: CheckedMedications,
  take: Take,
): Promise<void> {
  const { selectedDate, displayToast } = take;
  const taken = members.filter(({ id }) => checked[id]);
  const calls = taken.map(({ id }) => userDosesService.takeMedicationDose(id, selectedDate, userTreatment.id));
  logEvent('user-takeRegimen', {
    userTreatment: logSafeUserTreatment(userTreatment),
    takenMedicationIds: taken.map(({ id }) => id),
    selectedDate,
  });
  logClick(take, { treatment_name: userTreatment.title, medication_name: taken.map(({ name }) => name) });
  tellLogged(userTreatment.title, 'taken', await Promise.all(calls), displayToast);
}

async function takeLoggedDose(dose: SingleDose, take: Take): Promise<void> {
  const { selectedDate } = take;
  logEvent('user-takeMedicationDose', { medicationDose: logSafeMedicationDose(dose), selectedDate });
  logClick(take, { medication_name: dose.name });
  await userDosesService.takeDose(dose.id, selectedDate);
}

async function takeLoggedRegimen(
  group: TreatmentDose,
  members: Member[],
  checked: CheckedMedications,
  take: Take,
): Promise<void> {
  const { selectedDate, displayToast } = take;
  const taken = members.filter(({ id }) => checked[id]);
  const changes = members.map((member) =>
    changeMember(group, member, {
      isChecked: checked[member.id] === true,
      change: (doseId) => userDosesService.takeDose(doseId, selectedDate),
      add: (id, regimenId) => userDosesService.takeMedicationDose(id, selectedDate, regimenId),
    }),
  );
  logEvent('user-takeRegimenDose', {
    treatmentDose: logSafeTreatmentDose(group),
    takenMedicationIds: taken.map(({ id }) => id),
    selectedDate,
  });
  logClick(take, { treatment_name: group.name, medication_name: taken.map(({ name }) => name) });
  tellLogged(group.name, 'taken', (await Promise.all(changes)).flat(), displayToast);
}

function logClick({ selectedDate }: Take, names: object): void {
  logAnalyticsEvent('MedicationTracker-Take-Click', { button_name: 'Take', ...names, selected_date: selectedDate });
}
