import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { useAppRoute } from '#/navigation/useAppRoute';

import { longitudinalJourneyService } from '../longitudinal/longitudinalJourneyService';
import {
  useLongitudinalJourneyNextAction,
  useLongitudinalJourneyRestartOnFocusEffect,
  useLongitudinalJourneyState,
} from '../longitudinal/useLongitudinalJourney';

/** What all kinds of tracker take. */
export interface JourneyTrackerProps {
  /** Begins without the list of what is next. */
  collapsed?: boolean;
  /** People can show and hide that list. */
  collapsable?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** For a tracker at the top of a page. */
export const { COMMON_JOURNEY_TRACKER_CONTAINER_STYLE } = StyleSheet.create({
  COMMON_JOURNEY_TRACKER_CONTAINER_STYLE: { marginBottom: 24 },
});

export const TRACKER_EVENT_DATA = { feature_name: 'LongitudinalJourney', component_name: 'JourneyTracker' };

/** The journey as a tracker shows it, brought up to date each time that its page comes to the front. */
export function useTrackedJourney(sectionKey?: string, summaryPageSectionKey?: string) {
  useLongitudinalJourneyRestartOnFocusEffect(summaryPageSectionKey);
  const nextAction = useLongitudinalJourneyNextAction(sectionKey, summaryPageSectionKey);
  return { ...useLongitudinalJourneyState(summaryPageSectionKey), nextAction };
}

/** Gives the function that leads into the journey from the calling screen, once however often people tap. */
export function useEnterJourney() {
  const { name, key, params } = useAppRoute();
  const { isFocused } = useNavigation();
  const isEntering = useRef(false);

  return async (action: DataDrivenAction | undefined, clickData: EventData): Promise<void> => {
    if (isEntering.current || !isFocused()) return;
    isEntering.current = true;
    logAnalyticsEvent('Click', { ...TRACKER_EVENT_DATA, ...clickData });
    // The journey ends where it began.
    longitudinalJourneyService.setEntryPoint({ name, key, params });
    if (isDataDrivenAction(action)) await executeAction(action);
    isEntering.current = false;
  };
}
