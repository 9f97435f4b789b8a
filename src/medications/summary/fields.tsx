import { StackActions, useNavigation } from '@react-navigation/native';

import { convert24HourTimeTo12HourTime, convertYYYYMMDDToDateString, getDeviceTimeZone } from '#/base/dates';
import type { RootRouteName, RouteParams } from '#/navigation/routeTypes';

import type { MedicationFlowFormData } from '../flow/medicationFlowForm';
import { getDurationSummaryValue } from '../getDurationSummaryValue';
import type { SuggestedSchedule } from '../userMedication';
import { EditableField } from './EditableField';

/** Each of them opens the step that asks for it. */

type FieldProps<Values extends keyof MedicationFlowFormData> = Pick<MedicationFlowFormData, Values> & { isLoading: boolean };

/** Always a page of its own, also over one of the same name. */
function useOpenStep() {
  const { dispatch } = useNavigation();
  return (step: RootRouteName, params?: RouteParams) => () => dispatch(StackActions.push(step, params));
}

export function DosageEditableField({ dosage, isLoading }: FieldProps<'dosage'>) {
  return (
    <EditableField
      title="Dosage"
      noValueText="Add dosage"
      icon="google-nearby"
      value={dosage}
      disabled={isLoading}
      onPress={useOpenStep()('MedicationDosage')}
    />
  );
}

export function FoodInfoEditableField({ foodInfo, isLoading }: FieldProps<'foodInfo'>) {
  return (
    <EditableField
      title="Food instruction"
      noValueText="Add food instruction"
      icon="silverware-fork-knife"
      value={foodInfo}
      disabled={isLoading}
      onPress={useOpenStep()('MedicationFoodInstruction')}
    />
  );
}

export function DurationEditableField(props: FieldProps<'startDate' | 'endDate' | 'noLongerTaking'>) {
  const { startDate, endDate, noLongerTaking, isLoading } = props;
  return (
    <EditableField
      title="Duration"
      noValueText="Add start and end dates"
      icon="calendar-range"
      value={getDurationSummaryValue(startDate, endDate)}
      activeIcon={noLongerTaking}
      disabled={isLoading}
      onPress={useOpenStep()('MedicationDuration')}
    />
  );
}

export function NotesEditableField({ notes, isLoading }: FieldProps<'notes'>) {
  return (
    <EditableField
      title="Notes"
      noValueText="Add notes"
      icon="text"
      value={notes}
      disabled={isLoading}
      onPress={useOpenStep()('MedicationNotes')}
    />
  );
}

type Schedule = 'scheduleData' | 'scheduleStartDate' | 'scheduleNumberOfCycles' | 'reminderTimes';

/** Only a suggested schedule has reminders. */
export function ScheduleAndRemindersEditableField({
  suggestedSchedule,
  isLoading,
  ...schedule
}: FieldProps<Schedule> & { suggestedSchedule?: SuggestedSchedule }) {
  const { scheduleData, scheduleStartDate, scheduleNumberOfCycles, reminderTimes } = schedule;
  const openStep = useOpenStep();
  return (
    <>
      <EditableField
        title="Schedule"
        noValueText="Add schedule"
        icon="calendar"
        value={getScheduleSummaryValue(schedule, suggestedSchedule)}
        texStyle={{ lineHeight: 28 }}
        disabled={isLoading}
        onPress={openStep('MedicationSchedule')}
      />
      {scheduleData?.type === 'suggested' ? (
        <EditableField
          title="Reminders"
          noValueText="Add reminders"
          icon="alarm"
          value={getRemindersSummaryValue(reminderTimes)}
          disabled={isLoading}
          onPress={openStep('MedicationReminders', { scheduleData, scheduleStartDate, scheduleNumberOfCycles })}
        />
      ) : null}
    </>
  );
}

export function getScheduleSummaryValue(
  { scheduleData, scheduleStartDate }: Pick<MedicationFlowFormData, 'scheduleData' | 'scheduleStartDate'>,
  { summary, description }: SuggestedSchedule = {},
): string | undefined {
  if (!scheduleData) return undefined;
  const isSuggested = scheduleData.type === 'suggested';
  const schedule = isSuggested ? summary || description || 'Suggested schedule' : scheduleData.description || 'As needed';
  const start = scheduleStartDate && `Starting on ${convertYYYYMMDDToDateString(scheduleStartDate)}`;
  return [schedule, start || (isSuggested && 'No start date')].filter(Boolean).join('\n');
}

/** As in "1:05 PM EST", a line each. */
export function getRemindersSummaryValue(reminderTimes?: string[]): string | undefined {
  const zone = getDeviceTimeZone(true);
  return reminderTimes?.map((time) => `${convert24HourTimeTo12HourTime(time)} ${zone}`).join('\n');
}
