import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { IconByKey } from '#/design/icons/IconByKey';
import { Divider } from '#/design/kit';
import { FixedFooter } from '#/design/page/FixedFooter';
import { StandardPage } from '#/design/page/StandardPage';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodySmall, TitleLarge } from '#/design/typography';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import {
  useLongitudinalJourneyNextAction,
  useLongitudinalJourneyProgress,
} from '#/journeys/longitudinal/useLongitudinalJourney';
import { JourneyTrackerForKey } from '#/journeys/tracker/JourneyTrackerForKey';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { useAppRoute } from '#/navigation/useAppRoute';

import { ListsGate } from '../ListsGate';
import type { UserMedication, UserTreatment } from '../userMedication';
import { isCurrent, useArchivedUserMedications, useUserMedications } from '../userMedicationsService';
import { useArchivedUserTreatments, useUserTreatments } from '../userTreatmentsService';
import { MedicationDetailsSummaryItem } from './MedicationDetailsSummaryItem';

/** The section of the journey that this page sums up. */
const SECTION = 'medicationDetails';

const EVENT_DATA = { feature_name: 'MedicationDetails', component_name: 'Summary' };

/** Part of the profile: what the user takes and has taken, and since when. */
export function MedicationDetailsSummary() {
  const progress = useLongitudinalJourneyProgress(SECTION, SECTION);
  useAnalyticsViewEvent('View', EVENT_DATA);
  return (
    <StandardPage
      testID="MedicationDetailsSummary"
      navBarTitle="Medication Details"
      navBarStyle={styles.pageTitle}
      standardBackBehavior
      disableTopPadding
      footerComponent={progress === 100 ? <AddFooter /> : null}
    >
      <View style={styles.sections}>
        <JourneyTrackerForKey sectionKey={SECTION} summaryPageSectionKey={SECTION} />
        <ListsGate>
          <Sections />
        </ListsGate>
      </View>
    </StandardPage>
  );
}

/** The journey itself knows how to add one. */
function AddFooter() {
  const { name, key, params } = useAppRoute();
  const nextAction = useLongitudinalJourneyNextAction(SECTION, SECTION);

  function add() {
    logAnalyticsEvent('Click', { ...EVENT_DATA, button_name: 'Add medication' });
    longitudinalJourneyService.setEntryPoint({ name, key, params });
    if (isDataDrivenAction(nextAction)) void executeAction(nextAction);
  }

  return <FixedFooter primaryButtonProps={{ buttonText: 'Add medication', testID: 'AddMedicationButton', onPress: add }} />;
}

function Sections() {
  const pastTreatments = useArchivedUserTreatments();
  const pastMedications = useArchivedUserMedications();
  const current = {
    userTreatments: useUserTreatments().filter(isCurrent),
    userMedications: useUserMedications().userMedications.filter(isCurrent),
  };
  return (
    <>
      <MedicationDetailsSummarySection mode="current" {...current} />
      {pastTreatments.length + pastMedications.length > 0 ? (
        <MedicationDetailsSummarySection mode="past" userTreatments={pastTreatments} userMedications={pastMedications} />
      ) : null}
    </>
  );
}

interface SectionProps {
  mode: 'current' | 'past';
  userMedications?: UserMedication[];
  userTreatments?: UserTreatment[];
}

function MedicationDetailsSummarySection({ mode, userMedications = [], userTreatments = [] }: SectionProps) {
  const items = [
    ...userTreatments.map((userTreatment) => ({ key: `treatment-${userTreatment.id}`, userTreatment })),
    ...userMedications.map((userMedication) => ({ key: `medication-${userMedication.id}`, userMedication })),
  ];
  if (items.length === 0) return <MedicationDetailsSummaryZeroState mode={mode} />;
  return (
    <View>
      <View accessible accessibilityRole="header">
        <TitleLarge>{mode === 'current' ? 'Current medications' : 'Past medications'}</TitleLarge>
      </View>
      {items.map(({ key, ...item }, index) => (
        <View key={key}>
          {index > 0 ? <Divider style={styles.divider} /> : null}
          <MedicationDetailsSummaryItem {...item} />
        </View>
      ))}
    </View>
  );
}

function MedicationDetailsSummaryZeroState({ mode }: Pick<SectionProps, 'mode'>) {
  return (
    <View style={styles.zeroState}>
      <IconByKey iconKey="mixture_med" color={COLORS.BLACK_38} />
      <BodySmall disabled>{`No ${mode} medications`}</BodySmall>
    </View>
  );
}

const styles = StyleSheet.create({
  pageTitle: { justifyContent: 'flex-start', marginLeft: 16 },
  sections: { gap: SPACING.BASE, paddingTop: 16 },
  divider: { height: 1, backgroundColor: COLORS.BLACK_12 },
  zeroState: { alignItems: 'center', gap: SPACING.TINY },
});
