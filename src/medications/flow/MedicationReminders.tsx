import { useNavigation } from '@react-navigation/native';
import { hashKey } from '@tanstack/react-query';
import { useState } from 'react';

import { convert24HourTimeToDate, convertDateTo24HourTime } from '#/base/dates';
import { DateTimePicker } from '#/design/forms/DateTimePicker';
import type { RootNavigation } from '#/navigation/routeTypes';
import { locale } from '#/platform/locale';

import { MedicationMissing } from '../MedicationMissing';
import type { Reminder } from '../userMedication';
import { useMedicationFlowPage } from './medicationFlowContext';
import { MedicationQuestionPage } from './MedicationQuestionPage';
import { useGivenSchedule, type GivenSchedule } from './useGivenSchedule';
import { useGoOn } from './useGoOn';

const INFO = `Reminders are set according to the suggested schedule for active days only.

Reminders follow your current timezone. If changing timezones, adjust reminder times to match your new location.`;

/** At what times of the day the user is reminded. The server sends the reminders. */
export function MedicationReminders() {
  const schedule = useGivenSchedule();
  return schedule ? <Reminders {...schedule} /> : <MedicationMissing testID="MedicationReminders" />;
}

function Reminders({ scheduleData, scheduleStartDate, scheduleNumberOfCycles }: GivenSchedule) {
  const { mode, medication, userMedication, formData, isLoading, ...flow } = useMedicationFlowPage();
  const [times, setTimes] = useState(
    () => timesOf(formData.reminderTimes) ?? medication?.suggestedSchedule?.suggestedReminderTimes ?? ['08:00:00'],
  );
  const { push } = useNavigation<RootNavigation>();
  const goOn = useGoOn();

  const given = [scheduleData, scheduleStartDate, scheduleNumberOfCycles];
  const kept = [formData.scheduleData, formData.scheduleStartDate, formData.scheduleNumberOfCycles];
  const before = mode === 'add' ? (timesOf(userMedication?.scheduling?.reminders) ?? []) : timesOf(formData.reminderTimes);

  function pick(place: number, picked: Date) {
    setTimes(times.map((time, index) => (index === place ? convertDateTo24HourTime(picked) : time)));
  }

  function next() {
    flow.setScheduleData(scheduleData);
    flow.setScheduleStartDate(scheduleStartDate);
    flow.setScheduleNumberOfCycles(scheduleNumberOfCycles);
    // Who has seen the times here means the clock of this phone, also where they were set in another zone.
    const reminderTimes = times.map((time) => ({ time, timeZone: locale.timeZone }));
    flow.setReminderTimes(reminderTimes);
    const values = { scheduleData, scheduleStartDate, scheduleNumberOfCycles, reminderTimes };
    return goOn(values, () => push('MedicationNotes'));
  }

  return (
    <MedicationQuestionPage
      text="Set reminders"
      info={INFO}
      footerText="Reminders can only be set at 15 minute intervals. Please select a time closest to your preference."
      progress={0.5}
      viewEventName="MedicationTracker-Reminders-View"
      clickEventName="MedicationTracker-Reminders-Click"
      clickEventData={{ reminder_times: times }}
      hasValueChanged={hashKey([times]) !== hashKey([before])}
      hasGivenChanges={hashKey(given) !== hashKey(kept)}
      onNext={next}
    >
      {times.map((time, index) => (
        <DateTimePicker
          key={index}
          mode="time"
          minuteInterval={15}
          initialDateTime={convert24HourTimeToDate(time)}
          dateTimeSelectedCallback={(picked) => pick(index, picked)}
          callbackOnCancel={false}
          disableMaximumDate
          disabled={isLoading}
          testIDRoot={`ReminderTime${index}`}
        />
      ))}
    </MedicationQuestionPage>
  );
}

const timesOf = (reminders?: Reminder[] | null) => reminders?.map(({ time }) => time);
