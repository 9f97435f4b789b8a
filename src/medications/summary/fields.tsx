import { StackActions, useNavigation } from '@react-navigation/native';
import type { ComponentProps } from 'react';

import { convert24HourTimeTo12HourTime, convertYYYYMMDDToDateString, getTimezoneAbbreviation } from '#/base/dates';
import type { RootRouteName, RouteParams } from '#/navigation/routeTypes';

import type { MedicationFlowFormData } from '../flow/medicationFlowForm';
import { getDurationSummaryValue } from '../getDurationSummaryValue';
import type { Reminder, SuggestedSchedule } from '../userMedication';
import { EditableField } from './EditableField';

interface StepFieldProps extends Omit<ComponentProps<typeof EditableField>, 'disabled' | 'onPress'> {
  /** The step that asks for it. */
  step: RootRouteName;
  params?: RouteParams;
  isLoading: boolean;
}

function StepField({ step, params, isLoading, ...field }: StepFieldProps) {
  const { dispatch } = useNavigation();
  // Always a page of its own, also over one of the same name.
  const openStep = () => dispatch(StackActions.push(step, params));
  return <EditableField {...field} disabled={isLoading} onPress={openStep} />;
}

type FieldProps<Values extends keyof MedicationFlowFormData> = Pick<MedicationFlowFormData, Values> & { isLoading: boolean };

export function DosageEditableField({ dosage, isLoading }: FieldProps<'dosage'>) {
  return (
    <StepField
      title="Dosage"
      noValueText="Add dosage"
      icon="google-nearby"
      value={dosage}
      step="MedicationDosage"
      isLoading={isLoading}
    />
  );
}

export function FoodInfoEditableField({ foodInfo, isLoading }: FieldProps<'foodInfo'>) {
  return (
    <StepField
      title="Food instruction"
      noValueText="Add food instruction"
      icon="silverware-fork-knife"
      value={foodInfo}
      step="MedicationFoodInstruction"
      isLoading={isLoading}
    />
  );
}

export function DurationEditableField(props: FieldProps<'startDate' | 'endDate' | 'noLongerTaking'>) {
  const { startDate, endDate, noLongerTaking, isLoading } = props;
  return (
    <StepField
      title="Duration"
      noValueText="Add start and end dates"
      icon="calendar-range"
      value={getDurationSummaryValue(startDate, endDate)}
      activeIcon={noLongerTaking}
      step="MedicationDuration"
      isLoading={isLoading}
    />
  );
}

export function NotesEditableField({ notes, isLoading }: FieldProps<'notes'>) {
  return (
    <StepField
      title="Notes"
      noValueText="Add notes"
      icon="text"
      value={notes}
      step="MedicationNotes"
      isLoading={isLoading}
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
  return (
    <>
      <StepField
        title="Schedule"
        noValueText="Add schedule"
        icon="calendar"
        value={getScheduleSummaryValue(schedule, suggestedSchedule)}
        texStyle={{ lineHeight: 28 }}
        step="MedicationSchedule"
        isLoading={isLoading}
      />
      {scheduleData?.type === 'suggested' ? (
        <StepField
          title="Reminders"
          noValueText="Add reminders"
          icon="alarm"
          value={getRemindersSummaryValue(reminderTimes)}
          step="MedicationReminders"
          params={{ scheduleData, scheduleStartDate, scheduleNumberOfCycles }}
          isLoading={isLoading}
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

/** As in "1:05 PM EST", a line each: people who have travelled see when they will be reminded. */
export function getRemindersSummaryValue(reminderTimes?: Reminder[]): string | undefined {
  return reminderTimes
    ?.map(({ time, timeZone }) => `${convert24HourTimeTo12HourTime(time)} ${getTimezoneAbbreviation(timeZone)}`)
    .join('\n');
}
