import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, View, type ListRenderItem } from 'react-native';

import { AiAgentTriggerButton } from '#/ai/AiAgentTriggerButton';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { BasicSmallCard } from '#/content/cards/BasicSmallCard';
import { BasicSmallCardDivider } from '#/content/cards/BasicSmallCardDivider';
import { ErrorView } from '#/content/home/sectionFrame';
import { TextButton } from '#/design/buttons/TextButton';
import { SingleFab } from '#/design/fab/SingleFab';
import { DefaultError } from '#/design/feedback/DefaultError';
import { DefaultLoading, LegacyLoading } from '#/design/feedback/LoadingPage';
import { reportScrolled } from '#/design/page/reportScrolled';
import { StandardPage } from '#/design/page/StandardPage';
import { useJourneyTrackerScroll } from '#/design/page/useJourneyTrackerScroll';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge, TitleLarge } from '#/design/typography';
import { COMMON_JOURNEY_TRACKER_CONTAINER_STYLE } from '#/journeys/tracker/journeyTracker';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { useAppRoute } from '#/navigation/useAppRoute';
import { buildSettings } from '#/platform/buildSettings';

import type { UserMedication, UserTreatment } from '../userMedication';
import { isCurrent, useUserMedicationsQuery } from '../userMedicationsService';
import { useUserTreatmentsQuery } from '../userTreatmentsService';
import { useDosesQuery } from '../userDosesService';
import { buildDoseDays, keyForDoseDay, type DoseDay } from './doseDays';
import { MedicationRow } from './MedicationRow';
import { MedicationsDoseDay } from './MedicationsDoseDay';
import { NothingYet } from './NothingYet';

/** What the user takes, and the log of what was taken and skipped. */
export function Medications() {
  const { hideFAB } = useAppRoute().params;
  const { navigate } = useNavigation();
  const [hasScrolled, setHasScrolled] = useState(false);
  useAnalyticsViewEvent('MedicationTracker-LandingPage-View');

  function add() {
    logAnalyticsEvent('MedicationTracker-FloatingActionButton-Click', {});
    navigate('AddMedication');
  }

  return (
    <StandardPage testID="Medications" disableScroll disableTopPadding disableHorizontalPadding hasJourneyTracker>
      <Lists setHasScrolled={setHasScrolled} />
      <SingleFab label="Medication" hasScrolled={hasScrolled} hideFAB={hideFAB === true} onPress={add} />
    </StandardPage>
  );
}

/** The log is the long one: on a slow connection it comes after the rest. */
function Lists({ setHasScrolled }: { setHasScrolled: (hasScrolled: boolean) => void }) {
  const treatments = useUserTreatmentsQuery();
  const medications = useUserMedicationsQuery();
  const log = useDosesQuery();
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker: true, shouldHandleJourneyTrackerAnimation: true });
  const { colors } = useAppTheme();

  const hasNothing = treatments.data?.length === 0 && medications.data?.length === 0;
  const needed = hasNothing ? [log] : [treatments, medications];
  const failed = needed.filter(({ data, isError }) => isError && !data);
  if (failed.length > 0) return <DefaultError retry={() => Promise.all(failed.map(({ refetch }) => refetch()))} />;
  if (!treatments.data || !medications.data || (hasNothing && !log.data)) return <DefaultLoading />;

  const isEmpty = hasNothing && log.data?.length === 0;

  return (
    <FlatList
      testID="MedicationsList"
      data={log.data && buildDoseDays(log.data)}
      renderItem={renderDay}
      keyExtractor={keyForDoseDay}
      initialNumToRender={6}
      windowSize={7}
      onScroll={onScroll}
      {...reportScrolled(setHasScrolled)}
      style={{ backgroundColor: isEmpty ? colors.background : colors.borderColorOnSurface }}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <>
          <View style={styles.panel}>
            <JourneyTrackerForNonProfile
              routeName="Medications"
              containerStyle={COMMON_JOURNEY_TRACKER_CONTAINER_STYLE}
            />
            {isEmpty ? <ZeroState /> : <CurrentList treatments={treatments.data} medications={medications.data} />}
          </View>
          {isEmpty ? null : <LogHeading />}
        </>
      }
      ListEmptyComponent={isEmpty ? null : <LogWithoutEntries log={log} />}
    />
  );
}

const renderDay: ListRenderItem<DoseDay> = ({ item: [day, doses] }) => (
  <View style={styles.logPart}>
    <MedicationsDoseDay day={day} doses={doses} />
  </View>
);

const FIRST_STEPS: DataDrivenAction = [
  {
    type: 'analyticsEvent',
    payload: { eventName: 'MedicationTracker-LandingPage-Click', eventData: { button_name: 'zero-state' } },
    requiresVersionGt: '0.0.0',
  },
  { type: 'navigate', payload: { routeName: 'AddMedication' }, requiresVersionGt: '3.0.0' },
];

function ZeroState() {
  return (
    <BasicSmallCard
      title="Track your medications"
      body="Log and understand your cancer medications"
      heroImageUrl={`${buildSettings.RN_ASSET_HOST_URL}/images/contentV3/offerIcons/add_medication.png`}
      action={FIRST_STEPS}
      isFirst
      isLast
      testID="MedicationsZeroState"
    />
  );
}

interface CurrentListProps {
  treatments: UserTreatment[];
  medications: UserMedication[];
}

function CurrentList({ treatments, medications }: CurrentListProps) {
  const { navigate } = useNavigation();
  const rows = [
    ...treatments.filter(isCurrent).map((userTreatment) => ({ userTreatment, medicationKey: `treatment-${userTreatment.id}` })),
    ...medications.filter(isCurrent).map((userMedication) => ({ userMedication, medicationKey: `medication-${userMedication.id}` })),
  ];
  const hasPast = rows.length < treatments.length + medications.length;

  function openPast() {
    logAnalyticsEvent('MedicationTracker-LandingPage-Click', { button_name: 'Past' });
    navigate('MedicationArchived');
  }

  return (
    <>
      <View style={styles.headingRow}>
        <View accessible accessibilityRole="header" style={styles.heading}>
          <TitleLarge>Current Medications</TitleLarge>
        </View>
        <TextButton disabled={!hasPast} onPress={openPast} accessibilityLabel="Past medications" testID="MedicationsPast">
          Past
        </TextButton>
      </View>
      <BodyLarge emphasis="medium">A full list of current medications</BodyLarge>
      <AiAgentTriggerButton agentName="reported-medications" style={styles.assistant} />
      {rows.map((row, index) => (
        <MedicationRow key={row.medicationKey} {...row} from="LandingPage" isLast={index === rows.length - 1} />
      ))}
      {rows.length === 0 ? <NothingYet text="No medications added" /> : null}
    </>
  );
}

function LogHeading() {
  return (
    <View style={[styles.logPart, styles.logHeading]}>
      <View accessible accessibilityRole="header">
        <TitleLarge>Medication Log</TitleLarge>
      </View>
      <BodyLarge emphasis="medium">A daily record of your medication usage</BodyLarge>
    </View>
  );
}

function LogWithoutEntries({ log }: { log: ReturnType<typeof useDosesQuery> }) {
  return (
    <View style={styles.logPart}>
      {log.data ? (
        <>
          <NothingYet text="No recorded entries" />
          <BasicSmallCardDivider />
        </>
      ) : log.isError ? (
        <ErrorView retry={log.refetch} />
      ) : (
        <LegacyLoading />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: SPACING.STANDARD_PAGE_BOTTOM_PADDING_WITH_FAB },
  panel: {
    paddingTop: SPACING.STANDARD_PAGE_TOP_PADDING,
    paddingBottom: SPACING.SURFACE_BOTTOM_PADDING,
    paddingHorizontal: SPACING.SURFACE_HORIZONTAL_PADDING,
    backgroundColor: COLORS.WHITE,
  },
  headingRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  heading: { flexShrink: 1 },
  assistant: { marginTop: SPACING.SMALL },
  logHeading: { marginTop: SPACING.SURFACE_BOTTOM_MARGIN, paddingTop: SPACING.SURFACE_TOP_PADDING },
  logPart: { paddingHorizontal: SPACING.SURFACE_HORIZONTAL_PADDING, backgroundColor: COLORS.WHITE },
});
