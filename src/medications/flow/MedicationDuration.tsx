import { parseISO } from 'date-fns';
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { convertDateToYYYYMMDD } from '#/base/dates';
import { DateTimePicker } from '#/design/forms/DateTimePicker';
import { Checkbox } from '#/design/kitForms';
import { useAppTheme } from '#/design/theme';
import { BodyLarge } from '#/design/typography';

import { useMedicationFlowPage } from './medicationFlowContext';
import { formFromUserMedication, formFromUserTreatment, type MedicationFlowFormData } from './medicationFlowForm';
import { MedicationQuestionPage } from './MedicationQuestionPage';
import { useGoOn } from './useGoOn';
import { useSaveMedication } from './useSaveMedication';

const NO_LONGER_TAKING = "I'm no longer currently taking this medication";

/** Since when, and until when, the user has taken a medication or a regimen. */
export function MedicationDuration() {
  const { mode, type, source, formData, isLoading, setDuration, ...flow } = useMedicationFlowPage();
  // Only these are saved: the rest may have been changed on the person's other phone.
  const [changes, setChanges] = useState<Partial<Pick<MedicationFlowFormData, 'startDate' | 'noLongerTaking' | 'endDate'>>>({});
  const { startDate, noLongerTaking, endDate } = { ...formData, ...changes };
  const goOn = useGoOn();
  const saveMedication = useSaveMedication();
  const { colors } = useAppTheme();

  const isInJourney = source === 'medication-details-flow';
  const stored = type === 'treatment' ? formFromUserTreatment(flow.userTreatment) : formFromUserMedication(flow.userMedication);
  const before = mode === 'add' ? stored : formData;
  const hasValueChanged =
    startDate !== before.startDate || noLongerTaking !== before.noLongerTaking || endDate !== before.endDate;

  const change = (changed: typeof changes) => setChanges({ ...changes, ...changed });

  function pickStart(day: string) {
    change(endDate !== undefined && endDate < day ? { startDate: day, endDate: undefined } : { startDate: day });
  }

  function toggleNoLongerTaking() {
    change(noLongerTaking ? { noLongerTaking: false, endDate: undefined } : { noLongerTaking: true });
  }

  function next() {
    setDuration(startDate, noLongerTaking, endDate);
    // The journey itself leads on.
    return isInJourney ? saveMedication(changes) : goOn(changes);
  }

  const eventData = {
    feature_name: source === 'medication-tracker' ? 'MedicationTracker' : 'MedicationDetails',
    component_name: 'Duration',
  };
  return (
    <MedicationQuestionPage
      text="When did you start taking this medication?"
      info="Don't worry if you're not sure of the exact dates. Even an estimate of when treatment began helps us better understand your care."
      overrideButtonText={isInJourney ? 'Next' : undefined}
      viewEventName="View"
      viewEventData={eventData}
      clickEventName="Click"
      clickEventData={{ ...eventData, start_date: startDate, end_date: endDate }}
      hasValueChanged={hasValueChanged}
      onNext={next}
    >
      <DayPicker
        label="Start date"
        placeholder="Select start date"
        day={startDate}
        onPick={pickStart}
        disabled={isLoading}
        testIDRoot="StartDate"
      />
      <Pressable
        accessible={false}
        tabIndex={-1}
        disabled={isLoading}
        onPress={toggleNoLongerTaking}
        style={styles.row}
      >
        <Checkbox
          status={noLongerTaking ? 'checked' : 'unchecked'}
          color={colors.primary}
          accessibilityLabel={NO_LONGER_TAKING}
          disabled={isLoading}
          onPress={toggleNoLongerTaking}
          testID="NoLongerTaking"
        />
        {/* The box says it all to screen readers. */}
        <BodyLarge style={styles.label}>{NO_LONGER_TAKING}</BodyLarge>
      </Pressable>
      {noLongerTaking ? (
        <DayPicker
          // A cleared day leaves nothing behind in the field.
          key={endDate === undefined ? 'empty' : 'picked'}
          label="End date"
          placeholder="Select end date"
          day={endDate}
          earliest={startDate}
          onPick={(day) => change({ endDate: day })}
          disabled={isLoading}
          testIDRoot="EndDate"
        />
      ) : null}
    </MedicationQuestionPage>
  );
}

interface DayPickerProps {
  label: string;
  placeholder: string;
  /** As in "2026-03-31". */
  day?: string;
  earliest?: string;
  onPick: (day: string) => void;
  disabled: boolean;
  testIDRoot: string;
}

function DayPicker({ label, placeholder, day, earliest, onPick, ...picker }: DayPickerProps) {
  return (
    <DateTimePicker
      mode="date"
      label={day && label}
      initialPlaceholderText={day ? undefined : placeholder}
      initialDateTime={day}
      minimumDate={earliest ? parseISO(earliest) : undefined}
      dateTimeSelectedCallback={(picked) => onPick(convertDateToYYYYMMDD(picked))}
      callbackOnCancel={false}
      {...picker}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48 },
  label: { flex: 1, paddingVertical: 12 },
});
