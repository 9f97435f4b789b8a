/*
 * Shows the clinical details as a page with a loading state and an error state around the actual
 * section. The section splits the navigation items by status and puts the answers between the open
 * and the finished ones. Two sources feed it: the details loaded by the page, and the
 * questionnaire answers that it fetches itself. Whatever is tapped, the current route is first
 * stored as the journey's entry point, and only then does the action run.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { runKnownAction } from '#/content/elements/runAction';
import { PageLoadErrorState } from '#/design/feedback/DefaultError';
import { FullScreenLoadingIndicator } from '#/design/feedback/LoadingPage';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyMedium, TitleMedium } from '#/design/typography';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import { SummaryItem } from '#/journeys/questionnaire/SummaryItem';
import { JourneyTrackerForKey } from '#/journeys/tracker/JourneyTrackerForKey';
import { JourneyTrackerNavItem } from '#/journeys/tracker/JourneyTrackerNavItem';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { useAppRoute } from '#/navigation/useAppRoute';

import {
  useClinicalDetails,
  useDqSummary,
  type ClinicalDetailsNavItem,
  type ClinicalDetailsSummaryData,
} from './clinicalDetails';

const SECTION = 'clinicalDetails';

/** The part of the journey about the diagnosis: what is open, what was answered, and what is done. */
export function ClinicalDetailsSummary() {
  const { goBack } = useNavigation();
  const { data, isPending, error } = useClinicalDetails();
  useAnalyticsViewEvent('View', { feature_name: 'ClinicalDetails', component_name: 'Summary' });
  // Pending is checked before missing data, as there is no data yet while loading. Past this point
  // only the absence of data counts: an error that comes with data still shows the page.
  if (isPending) {
    return (
      <StandardPage standardBackBehavior disableScroll>
        <FullScreenLoadingIndicator />
      </StandardPage>
    );
  }
  if (!data) return <LoadError error={error} />;
  return (
    <StandardPage
      testID="ClinicalDetailsSummary"
      navBarTitle="Clinical Details"
      navBarStyle={styles.title}
      onBack={goBack}
      disableTopPadding
      contentContainerStyle={styles.page}
    >
      <Section details={data} />
    </StandardPage>
  );
}

/**
 * Replaces the whole page when there are no details. Its button leads to the profile and does not
 * load again.
 */
function LoadError({ error }: { error: Error | null }) {
  const { navigate } = useNavigation();
  // As an effect event it can read `error` without being a dependency, so the effect runs on mount
  // and not again when the page renders with a new error object.
  const report = useEffectEvent(() => trackError('Error loading clinical details summary', { clinicalDetailsError: error }));
  useEffect(() => void report(), []);
  return (
    <StandardPage standardBackBehavior disableScroll>
      <PageLoadErrorState
        testID="ClinicalDetailsSummaryPageErrorState"
        errorMessage="An error has occurred while loading this page"
        callToAction="Go back to Profile"
        retry={() => navigate('Profile')}
      />
    </StandardPage>
  );
}

function Section({ details }: { details: ClinicalDetailsSummaryData }) {
  // Missing lists count as empty, so the filters and the length check below need no null checks.
  const { navItems = [], nonDqSummaryItems = [], dqSummaryCancelAction } = details;
  const { name, key, params } = useAppRoute();
  const { data: answers, handleItemPress } = useDqSummary({ isLongitudinalJourney: true });
  // An item whose status is none of the three named here appears in neither list.
  const openItems = navItems.filter(({ status }) => status === 'incomplete');
  // Items in progress are grouped with the finished ones, below the answers.
  const doneItems = navItems.filter(({ status }) => status === 'complete' || status === 'in-progress');

  /** The journey ends where it began. */
  const enterJourney = () => longitudinalJourneyService.setEntryPoint({ name, key, params });

  // The entry point is set first because the action may leave this page, and the journey needs to
  // know the way back by then.
  function run(action: DataDrivenAction | undefined) {
    enterJourney();
    runKnownAction(action);
  }

  // The middle block appears as soon as either kind of answer exists: no questionnaire answers and
  // one other item add up to 1, which is enough for the titles to show.
  return (
    <>
      <JourneyTrackerForKey sectionKey={SECTION} summaryPageSectionKey={SECTION} containerStyle={styles.tracker} />
      {openItems.length > 0 ? (
        <View style={styles.openItems}>
          <TitleMedium>{details.navItemsTitle}</TitleMedium>
          <BodyMedium style={styles.subtitle}>{details.navItemsSubtitle}</BodyMedium>
          <NavItems items={openItems} run={run} />
        </View>
      ) : null}
      {answers.summary.length + nonDqSummaryItems.length > 0 ? (
        <>
          <TitleMedium style={styles.subtitle}>{details.dqSummaryTitle}</TitleMedium>
          <BodyMedium style={styles.subtitle}>{details.dqSummarySubtitle}</BodyMedium>
          <View style={styles.answers}>
            {nonDqSummaryItems.map(({ questionKey = '', summary = '', action }, index) => (
              <SummaryItem
                key={questionKey || index}
                item={{ questionKey, summary }}
                index={index}
                handleItemPress={() => run(action)}
              />
            ))}
            {answers.summary.map((item, index) => (
              <SummaryItem
                key={item.questionKey}
                item={item}
                index={index}
                handleItemPress={() => {
                  // These items carry no action of their own, so they can't go through `run` and
                  // must set the entry point here. The index counts questionnaire answers only:
                  // after two other items, the first answer is still 0.
                  enterJourney();
                  handleItemPress(item.questionKey, index, dqSummaryCancelAction);
                }}
              />
            ))}
          </View>
        </>
      ) : null}
      <NavItems items={doneItems} run={run} />
    </>
  );
}

/**
 * An item without an action is still shown, but disabled. The key falls back to the position when
 * the item has none, and remaining fields such as the status go to the row unchanged.
 */
function NavItems({ items, run }: { items: ClinicalDetailsNavItem[]; run: (action?: DataDrivenAction) => void }) {
  return (
    <View style={styles.navItems}>
      {items.map(({ key, text = '', action, ...item }, index) => (
        <JourneyTrackerNavItem key={key ?? index} {...item} text={text} disabled={!action} onPress={() => run(action)} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { justifyContent: 'flex-start', marginLeft: 16 },
  page: { paddingTop: 8 },
  tracker: { marginBottom: 24 },
  openItems: { marginBottom: 16 },
  subtitle: { marginTop: 8 },
  answers: { marginTop: 16 },
  navItems: { gap: 16, marginTop: 16 },
});
