/*
 * Shows one medication with its editable fields, both while it is being added and afterwards.
 * useSummary supplies the record, the form values, the loading state and the ways to save and
 * leave; SummaryPage draws the frame round the fields. While adding, the footer saves and Cancel
 * leads to the page for adding. While editing, there is a button to the drug information instead,
 * and neither footer nor Cancel.
 */
import { useNavigation } from '@react-navigation/native';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';

import { useMedicationScheduling } from '../flow/useMedicationScheduling';
import { getClickEvent, getViewEvent } from '../medicationEvents';
import { MedicationMissing } from '../MedicationMissing';
import { MedicationSummaryDrugInfoButton } from './DrugInfoButton';
import {
  DosageEditableField,
  DurationEditableField,
  FoodInfoEditableField,
  NotesEditableField,
  ScheduleAndRemindersEditableField,
} from './fields';
import { SummaryPage } from './SummaryPage';
import { useSummary } from './useSummary';

/** All about one medication: the last page of adding it, and the way to change it later. */
export function MedicationSummary() {
  const flow = useSummary('medication');
  const { mode, medicationName, formData, medication, userMedication, isLoading, source } = flow;
  // Decides only whether the field for schedule and reminders is shown.
  const { schedulingFlowEnabled } = useMedicationScheduling();
  const { goBack, navigate } = useNavigation();
  const isEditing = mode === 'edit';
  const medication_name = medicationName;
  const { viewEventName, viewEventData } = getViewEvent('Summary', source, { medication_name });
  const { clickEventName, clickEventData } = getClickEvent('Summary', source, { medication_name });
  // Outside the tracker the view event gets its own component name: with 'medication-details-flow'
  // it is 'UserMedicationSummary', while the tracker keeps what getViewEvent gave.
  useAnalyticsViewEvent(
    viewEventName,
    source === 'medication-tracker' ? viewEventData : { ...viewEventData, component_name: 'UserMedicationSummary' },
  );

  // Logs before it checks, so a press that can't be saved is counted too. The error is set on the
  // flow, from where the footer of SummaryPage shows it.
  function save() {
    const { dosage, foodInfo: food_info, notes, startDate: start_date, endDate: end_date } = formData;
    const data = { button_name: 'Save', dosage, food_info, notes, start_date, end_date };
    logAnalyticsEvent(clickEventName, { ...clickEventData, ...data });
    if (!userMedication) return flow.setError('No user medication to be saved.');
    flow.save();
  }

  // Names the page instead of going one step back, so the target doesn't depend on what was opened
  // before. The record goes along in the parameters.
  function cancel() {
    logAnalyticsEvent(clickEventName, { ...clickEventData, button_name: 'cancel' });
    navigate('AddMedicationInfo', { medication, userMedication, enableAddFooter: true });
  }

  // Stands after all hooks, because leaving earlier would change their number between renders.
  if (flow.isMissing) return <MedicationMissing testID="MedicationSummary" />;
  // Spread into each field, so a new form value reaches them all without a change here.
  const field = { isLoading, ...formData };
  // Back has three cases: editing leaves through the flow, adding opens the tracker while a save
  // is running, and adding at rest passes no handler, with Cancel as the header's way out.
  return (
    <SummaryPage
      testID="MedicationSummary"
      title={medicationName}
      flow={flow}
      clickEventName={clickEventName}
      clickEventData={clickEventData}
      onBack={isEditing ? () => flow.leave(goBack) : isLoading ? flow.openTracker : undefined}
      onCancel={isEditing ? undefined : cancel}
      saveText="Save"
      onSave={save}
    >
      {isEditing ? (
        <MedicationSummaryDrugInfoButton
          source={source}
          medication={medication}
          userMedication={userMedication}
          clickEventName={clickEventName}
          clickEventData={clickEventData}
        />
      ) : null}
      <DosageEditableField {...field} />
      <FoodInfoEditableField {...field} />
      <DurationEditableField {...field} />
      {schedulingFlowEnabled ? (
        <ScheduleAndRemindersEditableField {...field} suggestedSchedule={medication?.suggestedSchedule} />
      ) : null}
      <NotesEditableField {...field} />
    </SummaryPage>
  );
}
