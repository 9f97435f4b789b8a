import { useNavigation } from '@react-navigation/native';
import { useState, type ReactElement } from 'react';
import { FlatList, StyleSheet, View, type ListRenderItem } from 'react-native';

import { AiAgentTriggerButton } from '#/ai/AiAgentTriggerButton';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { useTimeZone } from '#/base/useTimeZone';
import { BasicSmallCard } from '#/content/cards/BasicSmallCard';
import { BasicSmallCardDivider } from '#/content/cards/BasicSmallCardDivider';
import { ErrorView } from '#/content/home/sectionFrame';
import { TextButton } from '#/design/buttons/TextButton';
import { SingleFab } from '#/design/fab/SingleFab';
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

import type { MedicationDose } from '../userMedication';
import { isCurrent, useUserMedicationsQuery } from '../userMedicationsService';
import { useUserTreatmentsQuery } from '../userTreatmentsService';
import { useDosesQuery } from '../userDosesService';
import { buildDoseDays, keyForDoseDay } from './doseDays';
import { MedicationRow } from './MedicationRow';
import { MedicationsDoseDay } from './MedicationsDoseDay';
import { NothingYet } from './NothingYet';

/** What the user takes, and the log of what was taken and skipped. */
export function Medications() {
  const { hideFAB } = useAppRoute().params;
  const { navigate } = useNavigation();
  const [hasScrolled, setHasScrolled] = useState(false);
  const timeZone = useTimeZone();
  useAnalyticsViewEvent('MedicationTracker-LandingPage-View');

  function add() {
    logAnalyticsEvent('MedicationTracker-FloatingActionButton-Click', {});
    navigate('AddMedication');
  }

  return (
    <StandardPage testID="Medications" disableScroll disableTopPadding disableHorizontalPadding hasJourneyTracker>
      {/* The log shows days and times as the phone's clock does. */}
      <Lists key={timeZone} setHasScrolled={setHasScrolled} />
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

  const days = buildDoseDays(log.data ?? NO_DOSES).map((day) => (
    <MedicationsDoseDay key={keyForDoseDay(day)} day={day[0]} doses={day[1]} />
  ));

  const lists = [treatments, medications];
  const hasFailed = lists.some(({ data, isError }) => isError && !data);
  const hasNothing = lists.every(({ data }) => data?.length === 0);
  if (!hasFailed && [...lists, ...(hasNothing ? [log] : [])].some(({ isPending }) => isPending)) return <DefaultLoading />;

  const isEmpty = hasNothing && log.data?.length === 0;
  // All in one list, and nothing long above it: only what is near the screen is drawn.
  const rows = isEmpty
    ? [<ZeroState key="nothing" />]
    : [
        ...currentRows(treatments, medications),
        <LogHeading key="log" />,
        ...(days.length > 0 ? days : [<LogWithoutEntries key="no log" log={log} />]),
      ];
  return (
    <FlatList
      testID="MedicationsList"
      data={rows}
      renderItem={renderRow}
      keyExtractor={({ key }) => String(key)}
      initialNumToRender={10}
      windowSize={7}
      onScroll={onScroll}
      {...reportScrolled(setHasScrolled)}
      style={{ backgroundColor: isEmpty ? colors.background : colors.borderColorOnSurface }}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <View style={[styles.row, styles.top]}>
          <JourneyTrackerForNonProfile routeName="Medications" containerStyle={COMMON_JOURNEY_TRACKER_CONTAINER_STYLE} />
        </View>
      }
    />
  );
}

const NO_DOSES: MedicationDose[] = [];

const renderRow: ListRenderItem<ReactElement> = ({ item }) => <View style={styles.row}>{item}</View>;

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

/** What the user takes now, under its heading. */
function currentRows(treatments: ReturnType<typeof useUserTreatmentsQuery>, medications: ReturnType<typeof useUserMedicationsQuery>) {
  const heading = (hasPast: boolean) => <CurrentHeading key="current" hasPast={hasPast} />;
  if (!treatments.data || !medications.data) {
    const retry = () => Promise.all([treatments, medications].filter(({ data }) => !data).map(({ refetch }) => refetch()));
    return [
      heading(false),
      <View key="failure" style={styles.failure}>
        <ErrorView retry={retry} />
      </View>,
    ];
  }
  const current = [
    ...treatments.data.filter(isCurrent).map((userTreatment) => ({ userTreatment, medicationKey: `treatment-${userTreatment.id}` })),
    ...medications.data.filter(isCurrent).map((userMedication) => ({ userMedication, medicationKey: `medication-${userMedication.id}` })),
  ];
  return [
    heading(current.length < treatments.data.length + medications.data.length),
    ...current.map((row, index) => (
      <MedicationRow key={row.medicationKey} {...row} from="LandingPage" isLast={index === current.length - 1} />
    )),
    ...(current.length === 0 ? [<NothingYet key="none" text="No medications added" />] : []),
  ];
}

function CurrentHeading({ hasPast }: { hasPast: boolean }) {
  const { navigate } = useNavigation();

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
    </>
  );
}

function LogHeading() {
  const { colors } = useAppTheme();
  return (
    <>
      <View style={[styles.gap, { backgroundColor: colors.borderColorOnSurface }]} />
      <View accessible accessibilityRole="header">
        <TitleLarge>Medication Log</TitleLarge>
      </View>
      <BodyLarge emphasis="medium">A daily record of your medication usage</BodyLarge>
    </>
  );
}

function LogWithoutEntries({ log }: { log: ReturnType<typeof useDosesQuery> }) {
  if (log.isPending) return <LegacyLoading />;
  if (!log.data) return <ErrorView retry={log.refetch} />;
  return (
    <>
      <NothingYet text="No recorded entries" />
      <BasicSmallCardDivider />
    </>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: SPACING.STANDARD_PAGE_BOTTOM_PADDING_WITH_FAB },
  row: { paddingHorizontal: SPACING.SURFACE_HORIZONTAL_PADDING, backgroundColor: COLORS.WHITE },
  top: { paddingTop: SPACING.STANDARD_PAGE_TOP_PADDING },
  headingRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  heading: { flexShrink: 1 },
  assistant: { marginTop: SPACING.SMALL },
  failure: { marginTop: SPACING.BASE },
  /** Between the two white panels, from one side of the screen to the other. */
  gap: {
    height: SPACING.SURFACE_BOTTOM_MARGIN,
    marginTop: SPACING.SURFACE_BOTTOM_PADDING,
    marginBottom: SPACING.SURFACE_TOP_PADDING,
    marginHorizontal: -SPACING.SURFACE_HORIZONTAL_PADDING,
  },
});
