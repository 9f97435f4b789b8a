import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';

import { AiAgentTriggerButton } from '#/ai/AiAgentTriggerButton';
import { BasicSmallCard } from '#/content/cards/BasicSmallCard';
import { TextButton } from '#/design/buttons/TextButton';
import { SingleFab } from '#/design/fab/SingleFab';
import { DefaultError } from '#/design/feedback/DefaultError';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { reportScrolled } from '#/design/page/reportScrolled';
import { StandardPage } from '#/design/page/StandardPage';
import { useJourneyTrackerScroll } from '#/design/page/useJourneyTrackerScroll';
import { SPACING } from '#/design/tokens/spacing';
import { BodyMedium, TitleLarge } from '#/design/typography';
import { COMMON_JOURNEY_TRACKER_CONTAINER_STYLE } from '#/journeys/tracker/journeyTracker';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import { useAppRoute } from '#/navigation/useAppRoute';
import { buildSettings } from '#/platform/buildSettings';

import { SymptomChart } from '../chart/SymptomChart';
import { useLoggedSymptomsQuery, type LoggedSymptoms } from '../loggedSymptoms';
import { SymptomManagement } from '../management/SymptomManagement';
import { useSymptomsSections } from '../symptomSections';
import { SymptomDayRow } from './SymptomDayRow';

/** The first tab of the tracker. */
export function Symptoms() {
  const { data: log, isError, refetch } = useLoggedSymptomsQuery();
  const { isLoading: isLoadingSections } = useSymptomsSections();

  if (!log && isError) {
    return (
      <StandardPage testID="Symptoms" standardBackBehavior disableScroll>
        <DefaultError retry={refetch} />
      </StandardPage>
    );
  }
  if (!log || isLoadingSections) return <DefaultLoading />;
  return <SymptomsPage log={log} />;
}

function SymptomsPage({ log }: { log: LoggedSymptoms }) {
  const { navigate } = useNavigation();
  const { hideFAB } = useAppRoute<{ hideFAB: boolean }>().params;
  const [hasScrolled, setHasScrolled] = useState(false);
  const isEmpty = log.symptomDays.length === 0;

  return (
    <StandardPage
      testID="Symptoms"
      disableScroll
      disableTopPadding={!isEmpty}
      disableHorizontalPadding={!isEmpty}
      hasJourneyTracker
    >
      <SingleFab
        label="Symptom"
        hasScrolled={hasScrolled}
        hideFAB={hideFAB}
        onPress={() => navigate('SymptomsModal', { from: 'symptom-tracker' })}
      />
      {isEmpty ? <ZeroState /> : <SymptomLog log={log} setHasScrolled={setHasScrolled} />}
    </StandardPage>
  );
}

function Tracker() {
  return <JourneyTrackerForNonProfile routeName="Symptoms" containerStyle={COMMON_JOURNEY_TRACKER_CONTAINER_STYLE} />;
}

function ZeroState() {
  const action = {
    requiresVersionGt: '3.0.0',
    type: 'navigate',
    payload: { routeName: 'SymptomsModal', params: { from: 'symptom-tracker-zero-state' } },
  } as const;
  return (
    <>
      <Tracker />
      <BasicSmallCard
        title="Manage your symptoms"
        body="Log and manage your symptoms, view graphical trends, and more."
        heroImageUrl={`${buildSettings.RN_ASSET_HOST_URL}/images/contentV3/offerIcons/log_symptom_icon.png`}
        action={action}
        testID="SymptomsZeroState"
      />
    </>
  );
}

interface SymptomLogProps {
  log: LoggedSymptoms;
  setHasScrolled: (hasScrolled: boolean) => void;
}

function SymptomLog({ log: { symptomDays, symptomOccurrences }, setHasScrolled }: SymptomLogProps) {
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker: true, shouldHandleJourneyTrackerAnimation: true });

  return (
    <FlatList
      testID="SymptomLog"
      data={symptomDays}
      keyExtractor={({ groupLabel }) => groupLabel}
      renderItem={({ item, index }) => <SymptomDayRow day={item} isFinalSymptomDay={index === symptomDays.length - 1} />}
      initialNumToRender={4}
      maxToRenderPerBatch={5}
      windowSize={7}
      onScroll={onScroll}
      scrollEventThrottle={16}
      {...reportScrolled(setHasScrolled)}
      contentContainerStyle={styles.list}
      ListHeaderComponent={<Overview symptomOccurrences={symptomOccurrences} />}
    />
  );
}

/** What stands above the days. */
function Overview({ symptomOccurrences }: Pick<LoggedSymptoms, 'symptomOccurrences'>) {
  const { navigate } = useNavigation();
  const { data: sections = [] } = useSymptomsSections();
  return (
    <>
      <Tracker />
      <View style={styles.titleRow}>
        <View accessible accessibilityRole="header">
          <TitleLarge>Overview</TitleLarge>
        </View>
        <TextButton testID="ShareSymptomsButton" onPress={() => navigate('ShareSymptomReport')}>
          Share
        </TextButton>
      </View>
      <AiAgentTriggerButton agentName="reported-symptoms" />
      <SymptomChart symptomOccurrences={symptomOccurrences} />
      <View style={styles.section}>
        <SymptomManagement
          symptoms={sections.flatMap(({ symptoms }) => symptoms)}
          symptomOccurrences={symptomOccurrences}
        />
      </View>
      <View style={styles.section}>
        <View accessible accessibilityRole="header">
          <TitleLarge>Symptom Log</TitleLarge>
        </View>
        <BodyMedium>A daily record of your symptoms</BodyMedium>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  list: {
    paddingTop: SPACING.STANDARD_PAGE_TOP_PADDING,
    paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING,
    paddingBottom: 2 * SPACING.STANDARD_PAGE_BOTTOM_PADDING_WITH_FAB,
  },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  section: { marginTop: 32 },
});
