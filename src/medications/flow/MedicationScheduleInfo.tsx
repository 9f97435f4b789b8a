import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { convertDateToYYYYMMDD } from '#/base/dates';
import { DateTimePicker } from '#/design/forms/DateTimePicker';
import { BodyLarge } from '#/design/typography';
import { AnswerTextInput } from '#/journeys/answers/AnswerTextInput';
import type { RootNavigation } from '#/navigation/routeTypes';

import { MedicationMissing } from '../MedicationMissing';
import type { ScheduleData } from '../userMedication';
import { useMedicationFlowPage } from './medicationFlowContext';
import { formFromUserMedication } from './medicationFlowForm';
import { MedicationQuestionPage } from './MedicationQuestionPage';
import { useGivenSchedule } from './useGivenSchedule';

/** When a suggested schedule begins, and for how many cycles it lasts. */
export function MedicationScheduleInfo() {
  const { scheduleData } = useGivenSchedule() ?? {};
  return scheduleData ? <ScheduleInfo scheduleData={scheduleData} /> : <MedicationMissing testID="MedicationScheduleInfo" />;
}

function ScheduleInfo({ scheduleData }: { scheduleData: ScheduleData }) {
  const { mode, userMedication, formData, isLoading } = useMedicationFlowPage();
  const [startDate, setStartDate] = useState(() => formData.scheduleStartDate ?? convertDateToYYYYMMDD(new Date()));
  const [cycles, setCycles] = useState(formData.scheduleNumberOfCycles);
  const { push } = useNavigation<RootNavigation>();
  const before = mode === 'add' ? formFromUserMedication(userMedication) : formData;

  return (
    <MedicationQuestionPage
      text="How long do you need to take it for?"
      progress={0.5}
      viewEventName="MedicationTracker-ScheduleInfo-View"
      clickEventName="MedicationTracker-ScheduleInfo-Click"
      clickEventData={{ schedule_start_date: startDate, schedule_number_of_cycles: cycles }}
      overrideButtonText="Next"
      hasValueChanged={startDate !== before.scheduleStartDate || cycles !== before.scheduleNumberOfCycles}
      onNext={() => () =>
        push('MedicationReminders', { scheduleData, scheduleStartDate: startDate, scheduleNumberOfCycles: cycles })
      }
    >
      <DateTimePicker
        mode="date"
        label="Start date"
        initialDateTime={startDate}
        dateTimeSelectedCallback={(picked) => setStartDate(convertDateToYYYYMMDD(picked))}
        callbackOnCancel={false}
        disableMaximumDate
        disabled={isLoading}
      />
      {/* Inside the field, large text would cut the question off. */}
      <BodyLarge>How many cycles? (Optional)</BodyLarge>
      <AnswerTextInput
        accessibilityLabel="How many cycles? (Optional)"
        variant="numeric"
        overrideKeyboardType="number-pad"
        // Zero is no answer.
        value={cycles ? String(cycles) : ''}
        onChangeText={(text) => setCycles(Number(text.replace(/\D/g, '')))}
        disabled={isLoading}
        testID="ScheduleCyclesInput"
      />
    </MedicationQuestionPage>
  );
}
