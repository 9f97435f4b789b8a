/*
 * Shows one regimen with its description, its medications, its dates and its notes, for adding as
 * well as for editing. useSummary supplies the record and the actions, and SummaryPage the frame.
 * Where the page was opened from matters twice: in the journey Save leads on to the dates instead
 * of storing, and Cancel stays in the header even in edit mode. One set of event data serves the
 * view and the clicks.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { MarkdownCollapsibleText } from '#/design/markdown/MarkdownCollapsibleText';
import { SPACING } from '#/design/tokens/spacing';
import { TitleLarge, TitleSmall } from '#/design/typography';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import type { RootNavigation } from '#/navigation/routeTypes';

import type { MedicationFlowSource } from '../flow/medicationFlowContext';
import { MedicationMissing } from '../MedicationMissing';
import { isUserTreatment } from '../userMedication';
import { TreatmentSummaryDrugInfoButtonList } from './DrugInfoButton';
import { DurationEditableField, NotesEditableField } from './fields';
import { SummaryPage } from './SummaryPage';
import { useSummary } from './useSummary';

/** All about one regimen: the last page of adding it, and the way to change it later. */
export function TreatmentSummary() {
  const flow = useSummary('treatment');
  const { mode, medicationName, formData, userTreatment, isLoading, source } = flow;
  const { goBack, push } = useNavigation<RootNavigation>();
  // Changes what Save does and what the header shows.
  const isInJourney = source === 'medication-details-flow';
  const { viewEventName, eventData } = getViewEventAndData(source, medicationName);
  useAnalyticsViewEvent(viewEventName, eventData);

  // The press is logged first, so it is counted even when there is no record. That check also
  // comes before the journey's branch, so the dates aren't asked for without a regimen.
  function save() {
    const { notes, startDate: start_date, endDate: end_date } = formData;
    logAnalyticsEvent('Click', { ...eventData, button_name: 'Save', notes, start_date, end_date });
    if (!userTreatment) return flow.setError('No user treatment to be saved.');
    // In the journey the question for the dates comes next, and stores the regimen.
    if (isInJourney) return push('MedicationDuration');
    // Reached only outside the journey.
    flow.save();
  }

  function cancel() {
    logAnalyticsEvent('Click', { ...eventData, button_name: 'cancel' });
    // Kept in a constant so that the type check still holds inside the arrow function below.
    const { cancelAction } = flow;
    // An action given by whoever opened the flow replaces going back; anything else, undefined
    // included, falls back to goBack. Both run through flow.leave.
    flow.leave(isDataDrivenAction(cancelAction) ? () => executeAction(cancelAction) : goBack);
  }

  // Below the hooks, so that their number is the same on every render.
  if (flow.isMissing) return <MedicationMissing testID="TreatmentSummary" />;
  const field = { isLoading, ...formData };
  // Editing from the tracker passes no onCancel, and the options menu takes its place. Editing
  // with 'medication-details-flow' keeps Cancel, and so does adding from anywhere. The user's own
  // medications are listed only for a record that passes isUserTreatment; the catalogue's are
  // listed for both kinds.
  return (
    <SummaryPage
      testID="TreatmentSummary"
      flow={flow}
      clickEventName="Click"
      clickEventData={eventData}
      onBack={() => flow.leave(goBack)}
      onCancel={mode === 'edit' && !isInJourney ? undefined : cancel}
      saveText={mode === 'add' ? 'Add' : 'Save'}
      onSave={save}
    >
      <View style={styles.heading}>
        <View accessible accessibilityRole="header">
          <TitleLarge>{medicationName}</TitleLarge>
        </View>
        {userTreatment?.subtitle ? <TitleSmall>{userTreatment.subtitle}</TitleSmall> : null}
        <MarkdownCollapsibleText fullText={userTreatment?.description ?? ''} />
      </View>
      <TreatmentSummaryDrugInfoButtonList
        source={source}
        treatmentMedications={userTreatment?.Medications}
        userMedications={isUserTreatment(userTreatment) ? userTreatment.UserMedications : undefined}
        clickEventData={eventData}
        disabled={isLoading}
      />
      <DurationEditableField {...field} />
      <NotesEditableField {...field} />
    </SummaryPage>
  );
}

/** The data goes with the clicks too. */
export function getViewEventAndData(source: MedicationFlowSource, treatmentName: string) {
  // Every source but the tracker counts as details: 'medication-details-flow' gives
  // 'MedicationDetails' with 'UserTreatmentSummary', and 'medication-tracker' gives
  // 'MedicationTracker' with 'Summary'.
  const isFromTracker = source === 'medication-tracker';
  return {
    viewEventName: 'View',
    eventData: {
      feature_name: isFromTracker ? 'MedicationTracker' : 'MedicationDetails',
      component_name: isFromTracker ? 'Summary' : 'UserTreatmentSummary',
      treatment_name: treatmentName,
    },
  };
}

const styles = StyleSheet.create({ heading: { gap: SPACING.TINY, marginBottom: SPACING.SMALL } });
