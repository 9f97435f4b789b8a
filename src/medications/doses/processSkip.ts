import { logAnalyticsEvent, logEvent } from '#/analytics/events';
import { logSafeMedicationDose, logSafeTreatmentDose, logSafeUserMedication, logSafeUserTreatment } from '#/analytics/safeData';

import type { SingleDose, TreatmentDose } from '../tracker/doseDays';
import type { Stored, UserMedication, UserTreatment } from '../userMedication';
import { userDosesService } from '../userDosesService';
import { changeMember } from './changeMember';
import type { CheckedMedications } from './checkedMedications';
import { membersOf, type DoseSubject, type Member } from './doseSubject';
import { tellLogged, type DisplayToast } from './outcome';

interface Skip {
  selectedDate: Date;
  reason: string;
  displayToast: DisplayToast;
}

/** Logs as skipped what the page is about, and of a regimen the ticked members. */
export function processSkip(subject: DoseSubject, checked: CheckedMedications, skip: Skip): Promise<void> {
  if (subject.kind === 'medication') return processSkipMedication(subject.userMedication, skip);
  if (subject.kind === 'treatment') return processSkipRegimen(subject.userTreatment, membersOf(subject), checked, skip);
  return subject.dose.kind === 'medicationDose'
    ? processSkipMedicationDose(subject.dose, skip)
    : processSkipRegimenDose(subject.dose, membersOf(subject), checked, skip);
}

async function processSkipMedication(userMedication: Stored<UserMedication>, skip: Skip): Promise<void> {
  const { selectedDate, reason, displayToast } = skip;
  logEvent('user-skipMedication', { userMedication: logSafeUserMedication(userMedication), selectedDate, reason });
  logClick(skip, { medication_name: userMedication.name });
  const dose = await userDosesService.skipMedicationDose(userMedication.id, selectedDate, reason);
  tellLogged(userMedication.name, 'skipped', [dose], displayToast);
}

async function processSkipRegimen(
  userTreatment: Stored<UserTreatment>,
  members: Member[],
  checked: CheckedMedications,
  skip: Skip,
): Promise<void> {
  const { selectedDate, reason, displayToast } = skip;
  const skipped = members.filter(({ id }) => checked[id]);
  const calls = skipped.map(({ id }) => userDosesService.skipMedicationDose(id, selectedDate, reason, userTreatment.id));
  logEvent('user-skipRegimen', {
    userTreatment: logSafeUserTreatment(userTreatment),
    skippedMedicationIds: skipped.map(({ id }) => id),
    selectedDate,
    reason,
  });
  logClick(skip, { treatment_name: userTreatment.title, medication_name: skipped.map(({ name }) => name) });
  tellLogged(userTreatment.title, 'skipped', await Promise.all(calls), displayToast);
}

async function processSkipMedicationDose(dose: SingleDose, skip: Skip): Promise<void> {
  const { selectedDate, reason, displayToast } = skip;
  logEvent('user-skipMedicationDose', { medicationDose: logSafeMedicationDose(dose), selectedDate, reason });
  logClick(skip, { medication_name: dose.name });
  tellLogged(dose.name, 'skipped', [await userDosesService.skipDose(dose.id, selectedDate, reason)], displayToast);
}

async function processSkipRegimenDose(
  group: TreatmentDose,
  members: Member[],
  checked: CheckedMedications,
  skip: Skip,
): Promise<void> {
  const { selectedDate, reason, displayToast } = skip;
  const doses = await Promise.all(members.map((member) => skipRegimenDose(group, member, checked, skip)));
  const skipped = members.filter(({ id }) => checked[id]);
  logEvent('user-skipRegimenDose', {
    treatmentDose: logSafeTreatmentDose(group),
    skippedMedicationIds: skipped.map(({ id }) => id),
    selectedDate,
    reason,
  });
  logClick(skip, { treatment_name: group.name, medication_name: skipped.map(({ name }) => name) });
  tellLogged(group.name, 'skipped', doses.flat(), displayToast);
}

function skipRegimenDose(group: TreatmentDose, member: Member, checked: CheckedMedications, { selectedDate, reason }: Skip) {
  return changeMember(group, member, {
    isChecked: checked[member.id] === true,
    change: (doseId) => userDosesService.skipDose(doseId, selectedDate, reason),
    add: (id, regimenId) => userDosesService.skipMedicationDose(id, selectedDate, reason, regimenId),
  });
}

function logClick({ reason, selectedDate }: Skip, names: object): void {
  logAnalyticsEvent('MedicationTracker-Skip-Click', { button_name: reason, ...names, selected_date: selectedDate });
}
