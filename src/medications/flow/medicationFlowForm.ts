import { hashKey } from '@tanstack/react-query';

import { MEDICATION_STATUS_DISABLED, MEDICATION_STATUS_ENABLED } from '#/user/useUserProfile';

import type {
  MedicationScheduling,
  Reminder,
  ScheduleData,
  UserMedication,
  UserTreatment,
} from '../userMedication';

/** What the steps of the medication flow edit. Dates are texts as in "2026-03-31". */
export interface MedicationFlowFormData {
  dosage: string;
  foodInfo: string;
  notes: string;
  startDate?: string;
  noLongerTaking: boolean;
  endDate?: string;
  scheduleData?: ScheduleData;
  scheduleStartDate?: string;
  scheduleNumberOfCycles?: number;
  reminderTimes?: Reminder[];
}

export const EMPTY_MEDICATION_FORM: MedicationFlowFormData = {
  dosage: '',
  foodInfo: '',
  notes: '',
  noLongerTaking: false,
};

export function formFromUserMedication(record?: UserMedication): MedicationFlowFormData {
  const scheduling = record?.scheduling;
  return {
    ...formFromRecord(record),
    dosage: record?.dosage ?? '',
    foodInfo: record?.foodInfo ?? '',
    scheduleData: scheduling?.scheduleData,
    scheduleStartDate: scheduling?.scheduleStartDate ?? undefined,
    scheduleNumberOfCycles: scheduling?.scheduleNumberOfCycles ?? undefined,
    reminderTimes: (scheduling?.scheduleData.type === 'suggested' && scheduling.reminders) || undefined,
  };
}

export function formFromUserTreatment(record?: UserTreatment): MedicationFlowFormData {
  return formFromRecord(record);
}

/** The record with these values, as it is sent. Without a schedule there is nothing to remind of. */
export function applyToUserMedication(record: UserMedication, values: Partial<MedicationFlowFormData>): UserMedication {
  const form = { ...formFromUserMedication(record), ...values };
  return {
    ...record,
    ...datesAndStatusOf(form),
    dosage: form.dosage.trim() || null,
    foodInfo: form.foodInfo.trim() || null,
    notes: form.notes.trim() || null,
    scheduling: schedulingFrom(form),
  };
}

export function applyToUserTreatment(record: UserTreatment, values: Partial<MedicationFlowFormData>): UserTreatment {
  const form = { ...formFromUserTreatment(record), ...values };
  return { ...record, ...datesAndStatusOf(form), notes: form.notes.trim() };
}

function datesAndStatusOf({ startDate, endDate, noLongerTaking }: MedicationFlowFormData) {
  return {
    startDate: startDate ?? null,
    endDate: endDate ?? null,
    status: noLongerTaking ? MEDICATION_STATUS_DISABLED : MEDICATION_STATUS_ENABLED,
  };
}

function schedulingFrom(form: MedicationFlowFormData): MedicationScheduling | undefined {
  const { scheduleData, scheduleStartDate, scheduleNumberOfCycles, reminderTimes } = form;
  return (
    scheduleData && {
      scheduleData,
      scheduleStartDate: scheduleStartDate ?? null,
      scheduleNumberOfCycles: scheduleNumberOfCycles || null,
      reminders: reminderTimes ?? null,
    }
  );
}

export function hasUserMedicationFormDataChanged(
  record: UserMedication | undefined,
  form: MedicationFlowFormData,
): boolean {
  // Reminders of a custom schedule can't be edited, and saving drops them: that counts as a change.
  const stored = { ...formFromUserMedication(record), reminderTimes: record?.scheduling?.reminders ?? [] };
  return !isSame(stored, { ...form, reminderTimes: form.reminderTimes ?? [] });
}

export function hasUserTreatmentFormDataChanged(
  record: UserTreatment | undefined,
  { notes, startDate, noLongerTaking, endDate }: MedicationFlowFormData,
): boolean {
  return !isSame(formFromUserTreatment(record), {
    ...EMPTY_MEDICATION_FORM,
    notes,
    startDate,
    noLongerTaking,
    endDate,
  });
}

function formFromRecord(record?: UserMedication | UserTreatment): MedicationFlowFormData {
  return {
    ...EMPTY_MEDICATION_FORM,
    notes: record?.notes ?? '',
    startDate: record?.startDate ?? undefined,
    noLongerTaking: record?.status === MEDICATION_STATUS_DISABLED,
    endDate: record?.endDate ?? undefined,
  };
}

function isSame(one: MedicationFlowFormData, other: MedicationFlowFormData): boolean {
  return hashKey([one]) === hashKey([other]);
}
