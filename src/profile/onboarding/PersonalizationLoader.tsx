/*
 * Runs a checklist at a fixed pace and decides after each full pass whether to leave. During
 * onboarding it follows the answer once there is one, and goes home on an error or after the
 * longest wait; outside onboarding it ends the journey after the first pass. leave sets both
 * isDone, which stops the steps, and wasLeft, which sends anyone who returns to this page home.
 */
import { useFocusEffect, useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { trackError } from '#/analytics/errors';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { SECOND_MILLIS } from '#/base/time';
import { StandardPage } from '#/design/page/StandardPage';
import { useTooltipContext } from '#/design/tooltip/tooltipContext';
import { useInterval } from '#/design/useInterval';
import { longitudinalJourneyService } from '#/journeys/longitudinal/longitudinalJourneyService';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import type { RouteName } from '#/navigation/routeTypes';
import { useAppRoute } from '#/navigation/useAppRoute';
import { refreshTimelineData } from '#/treatment/timeline/refreshTimelineData';

import { determineLoaderItemStatus, LoaderItem } from './LoaderItem';
import { useOnboardingContent, useOnboardingPostNavigation, type OnboardingPostNavigation } from './onboardingContent';

const STEP_TIME = 500;
/**
 * Checked only at the end of a pass, so the real wait can be longer: 7 items take 3.5 seconds a
 * pass, and the limit is noticed at 31.5 seconds.
 */
const LONGEST_WAIT = 30 * SECOND_MILLIS;
const BUILT_IN_ITEMS = ['Personalizing the app'];

interface Params {
  isOnboarding: boolean;
  /** The journey ends where it was entered. */
  restoreLongitudinalJourneyEntryPoint: boolean;
  /** Opens above Home when there is no such place. */
  nextRouteName: RouteName;
}

/** Ends the onboarding, and the journey: a checklist runs until it is known where to go. */
export function PersonalizationLoader() {
  const { params } = useAppRoute<Params>();
  const isOnboarding = Boolean(params.isOnboarding);
  const { data: content } = useOnboardingContent();
  const { data: answer, isError } = useOnboardingPostNavigation({ enabled: isOnboarding });
  // The list must not be empty, because its length is the divisor that tells when a pass is over.
  const items = content?.loadingScreenItems?.length ? content.loadingScreenItems : BUILT_IN_ITEMS;
  const isFocused = useIsFocused();
  const navigation = useNavigation();
  const { setTooltipOptions, setVisibleTooltipKey } = useTooltipContext();
  const [steps, setSteps] = useState(0);
  const [isDone, setIsDone] = useState(false);
  // A ref, because the focus callback below is created once and would keep seeing the first value
  // of a state.
  const wasLeft = useRef(false);
  useAnalyticsViewEvent('PersonalizationLoader--View');

  // The empty dependency list keeps the callback the same, so it runs when the page gains focus
  // and not at each render.
  useFocusEffect(
    useCallback(() => {
      // Nobody who goes back from the page that they were led to is led there again.
      if (wasLeft.current) void navigationService.resetToHome();
      else refreshTimelineData().catch(trackError);
    }, []),
  );

  // Steps are taken only while the page has focus, so time spent on another page doesn't count
  // towards the longest wait.
  useInterval(takeStep, isFocused && !isDone ? STEP_TIME : null);

  /** Each time that the whole list is through, it is seen whether there is somewhere to go. */
  function takeStep() {
    const taken = steps + 1;
    setSteps(taken);
    // With 3 items, steps 1 and 2 return here and step 3 goes on to decide; without a decision the
    // next chance is step 6.
    if (taken % items.length > 0) return;
    if (!isOnboarding) void leave(() => endJourney(params));
    else if (answer) void leave(() => followAnswer(answer));
    else if (isError || taken * STEP_TIME >= LONGEST_WAIT) void leave();
  }

  async function leave(go?: () => Promise<void>) {
    // Set before anything is awaited, so that no further step can start a second departure while
    // the navigation is running.
    setIsDone(true);
    wasLeft.current = true;
    await go?.();
    // There may be nowhere to go, or an action that leads nowhere.
    if (navigation.isFocused()) await navigationService.resetToHome();
  }

  async function followAnswer({ action, tooltipOptions }: OnboardingPostNavigation) {
    if (tooltipOptions) {
      setTooltipOptions(tooltipOptions);
      setVisibleTooltipKey('bottomTabBarTooltip');
    }
    // An answer without a usable action does nothing here; the page then still has focus and leave
    // goes home.
    if (isDataDrivenAction(action)) await executeAction(action);
  }

  // While waiting, the count wraps: with 3 items, step 3 gives 0 and the list starts over. Once
  // done it is the full length, which completes every line.
  const completedSteps = isDone ? items.length : steps % items.length;
  return (
    <StandardPage testID="PersonalizationLoader" contentContainerStyle={styles.centred}>
      {items.map((text, index) => (
        <LoaderItem
          key={index}
          text={text}
          status={determineLoaderItemStatus({
            index,
            itemCount: items.length,
            completedSteps,
            isAnswerReady: isDone || Boolean(answer),
          })}
        />
      ))}
    </StandardPage>
  );
}

async function endJourney({ restoreLongitudinalJourneyEntryPoint, nextRouteName }: Partial<Params>): Promise<void> {
  // An entry point wins over nextRouteName. With neither, nothing is opened and leave resets to
  // home.
  const entryPoint = restoreLongitudinalJourneyEntryPoint && longitudinalJourneyService.getEntryPoint();
  if (entryPoint) await navigationService.navigateWithAction({ routeName: entryPoint.name, params: entryPoint.params });
  else if (nextRouteName) await navigationService.resetToHome({ name: nextRouteName });
}

const styles = StyleSheet.create({ centred: { flexGrow: 1, justifyContent: 'center', alignSelf: 'center' } });
