/*
 * Draws the search results as pressable rows and decides where a press leads. A recommendation
 * goes by its type to the medication row or the regimen row, and both draw the same plain row. On
 * a press they log the click, then look at the catalogue entry's flag: what the user doesn't have
 * yet is opened for adding, what they have is opened for editing. Some paths fill the flow before
 * they push a page, others hand the record over in the route parameters alone.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { IconByKey } from '#/design/icons/IconByKey';
import { useAppTheme } from '#/design/theme';
import { BodySmall, LabelLarge, TitleMedium } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import type { RootNavigation } from '#/navigation/routeTypes';

import { useMedicationFlowContext, type MedicationFlowSource } from '../flow/medicationFlowContext';
import { getClickEvent } from '../medicationEvents';
import type { CatalogueMedication, CatalogueRegimen, UserMedication, UserTreatment } from '../userMedication';
import { isCurrent, useUserMedicationByMedicationId } from '../userMedicationsService';
import { useUserTreatmentByZRVId } from '../userTreatmentsService';
import type { MedicationRecommendation } from './medicationsSearchService';
import { createDefaultUserMedication, createDefaultUserTreatment } from './newRecords';

interface RowContext {
  /**
   * Left out, it counts as 'medication-tracker' in both rows, and then needsDates is false
   * whatever the record holds.
   */
  source?: MedicationFlowSource;
  cancelAction?: DataDrivenAction;
}

/** The journey asks first for the dates of what has none. */
function needsDates(source: MedicationFlowSource, record?: UserMedication | UserTreatment): boolean {
  // In 'medication-details-flow' a current record with both dates null gives true. One date is
  // enough for false, and so is a missing record.
  return source === 'medication-details-flow' && !!record && isCurrent(record) && !record.startDate && !record.endDate;
}

export function MedicationResultRow(props: RowContext & { medication: CatalogueMedication }) {
  const { medication, source = 'medication-tracker', cancelAction } = props;
  const { push, isFocused } = useNavigation<RootNavigation>();
  const { startFlow } = useMedicationFlowContext();
  // May come back without a record, which needsDates accepts: the press then leads to the summary.
  const userMedication = useUserMedicationByMedicationId(medication.id);

  function open() {
    // After the first push this screen has lost focus, so a second quick tap neither logs another
    // click nor stacks another page.
    if (!isFocused()) return;
    const { clickEventName, clickEventData } = getClickEvent('Search', source, { medication_name: medication.name });
    logAnalyticsEvent(clickEventName, clickEventData);
    // The flag on the catalogue entry decides between adding and editing, not whether a stored
    // record was found.
    if (!medication.currentMedication) {
      const added = createDefaultUserMedication(medication);
      return push('AddMedicationInfo', { medication, userMedication: added, enableAddFooter: true, source, cancelAction });
    }
    // Has to come before the push: the summary gets only cancelAction in its parameters, so the
    // medication and its record travel in the flow.
    startFlow({ mode: 'edit', source, data: { type: 'medication', medication, userMedication }, cancelAction });
    if (needsDates(source, userMedication)) {
      push('MedicationDuration', { mode: 'edit', source, type: 'medication', userMedication, cancelAction });
    } else {
      push('MedicationSummary', { cancelAction });
    }
  }

  return (
    <ResultRow
      icon="pill"
      title={medication.name}
      isAdded={medication.currentMedication}
      onPress={open}
      testID={`row-${medication.id}`}
    />
  );
}

export function TreatmentResultRow(props: RowContext & { regimen: CatalogueRegimen; recommended?: boolean }) {
  const { regimen, recommended, source = 'medication-tracker', cancelAction } = props;
  const { push, isFocused } = useNavigation<RootNavigation>();
  const { startFlow } = useMedicationFlowContext();
  // Read on every render although only a press uses it, since a hook can't be called inside the
  // handler.
  const stored = useUserTreatmentByZRVId(regimen.zrve_id);

  function open() {
    if (!isFocused()) return;
    const data = { treatment_name: regimen.zrve_title, recommended };
    const { clickEventName, clickEventData } = getClickEvent('Search', source, data);
    logAnalyticsEvent(clickEventName, clickEventData);
    if (!regimen.currentTreatment) {
      // The same object goes into the flow and into the page's parameters, so both begin with one
      // record.
      const userTreatment = createDefaultUserTreatment(regimen);
      startFlow({ mode: 'add', source, data: { type: 'treatment', userTreatment }, cancelAction });
      return push('TreatmentSummary', { userTreatment, mode: 'add', source, cancelAction });
    }
    // Without a stored record a default one stands in, so the steps below have an object to read
    // and to pass on.
    const userTreatment = stored ?? createDefaultUserTreatment(regimen);
    if (needsDates(source, userTreatment)) {
      // On this path cancelAction travels in the flow alone; the summary below gets it as a
      // parameter instead, and no flow is started for it.
      startFlow({ mode: 'edit', source, data: { type: 'treatment', userTreatment }, cancelAction });
      push('MedicationDuration', { userTreatment, mode: 'edit', source });
    } else {
      push('TreatmentSummary', { userTreatment, mode: 'edit', source, cancelAction });
    }
  }

  return (
    <ResultRow
      icon="mixture_med"
      title={regimen.zrve_title}
      subtitle={regimen.zrve_subtitle}
      isAdded={regimen.currentTreatment}
      onPress={open}
      testID={`row-treatment-${regimen.id}`}
    />
  );
}

interface RecommendationProps extends RowContext {
  recommendation: MedicationRecommendation;
  recommended?: boolean;
}

/**
 * Here recommended is true unless told otherwise, while a TreatmentResultRow used directly leaves
 * it undefined. It reaches only the click event of a regimen.
 */
export function MedicationOrTreatmentResultRow({ recommendation, recommended = true, ...context }: RecommendationProps) {
  return recommendation.type === 'treatment' ? (
    <TreatmentResultRow regimen={recommendation.item} recommended={recommended} {...context} />
  ) : (
    <MedicationResultRow medication={recommendation.item} {...context} />
  );
}

interface ResultRowProps {
  icon: string;
  title: string;
  subtitle?: string;
  /** The user takes it already. */
  isAdded?: boolean;
  onPress: () => void;
  testID: string;
}

/**
 * An added row stays pressable, because its press opens the record for editing; isAdded changes
 * nothing but the label at the end.
 */
function ResultRow({ icon, title, subtitle, isAdded = false, onPress, testID }: ResultRowProps) {
  const { colors } = useAppTheme();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      onPress={onPress}
      style={[styles.row, { borderBottomColor: colors.borderColorOnSurface }]}
      testID={testID}
    >
      <IconByKey iconKey={icon} color={colors.icon} />
      <View style={styles.texts}>
        <TitleMedium>{title}</TitleMedium>
        {subtitle ? <BodySmall>{subtitle}</BodySmall> : null}
      </View>
      {isAdded ? <LabelLarge emphasis="medium">Added</LabelLarge> : null}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingVertical: 12, borderBottomWidth: 1 },
  texts: { flex: 1 },
});
