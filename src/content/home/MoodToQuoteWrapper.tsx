import { tz } from '@date-fns/tz';
import { isToday } from 'date-fns/isToday';
import { parseISO } from 'date-fns/parseISO';
import { useState, type ComponentType } from 'react';
import { Animated, StyleSheet, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';

import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { MOOD_TRACKER_MODAL } from '#/base/flags/flagKeys';
import { useBooleanFeatureFlag } from '#/base/flags/useFeatureFlag';
import { motionDuration } from '#/design/motion';
import type { UserProfileData } from '#/user/userProfile';
import { useUserProfile } from '#/user/useUserProfile';

import { analyticsInfo, record, text } from '../elements/fields';
import { Quote } from './Quote';
import { DefaultComponentSkeletonState, makeTestID, PageComponentErrorState, type SectionPlace } from './sectionFrame';
import { useSectionQuery } from './useSectionQuery';

interface MoodWidgetProps {
  loggedFrom: 'home_feed';
  /** Called at a tap on a face, with how the user feels (1 to 5) and what plays the widget's celebration. */
  onRecordFeeling: (feeling: number, celebrate: () => void) => void;
  onLayout: (event: LayoutChangeEvent) => void;
  style: StyleProp<ViewStyle>;
  testID?: string;
}

interface Props extends SectionPlace {
  /** Asks how the user feels; without one the quote stands alone. */
  MoodWidget?: ComponentType<MoodWidgetProps>;
  testID?: string;
}

const SOURCE = { queryKey: 'welcomeComponent', path: '/home/welcome' } as const;
const welcomeResponse = record({ analyticsInfo, welcomeQuote: record({ quote: text, author: text }) });

const DISTANCE = 16;
const FADE_DURATION = 500;
const GREAT = 5;

/** Asks once a day how the user feels, and answers with a quote. */
export function MoodToQuoteWrapper({ MoodWidget, testID = 'MoodToQuoteWrapper', ...place }: Props) {
  const { data: body, isPending, isError, refetch } = useSectionQuery(SOURCE, welcomeResponse);
  const { flagValue: isAskedByModal } = useBooleanFeatureFlag(MOOD_TRACKER_MODAL);
  const isAnswered = isFeelingOfToday(useUserProfile().latest_feeling);

  if (isPending) return <DefaultComponentSkeletonState {...place} testID={makeTestID(testID, 'SkeletonView')} />;
  if (isError || !body?.welcomeQuote) {
    return <PageComponentErrorState {...place} retry={refetch} testID={makeTestID(testID, 'ErrorView')} />;
  }
  const content = { quote: body.welcomeQuote, testID: makeTestID(testID, 'ContentView') };
  if (isAnswered || isAskedByModal || !MoodWidget) {
    return <Quote {...content} customStyle={isAskedByModal && { marginTop: 0 }} />;
  }
  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={body.analyticsInfo}>
      <MoodThenQuote {...content} MoodWidget={MoodWidget} distance={place.isFirst ? 0 : DISTANCE} />
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

interface MoodThenQuoteProps extends Required<Pick<Props, 'MoodWidget'>> {
  quote: { quote?: string; author?: string };
  distance: number;
  testID?: string;
}

/** The widget gives way to the quote, and the frame takes the quote's height. */
function MoodThenQuote({ MoodWidget, quote, distance, testID }: MoodThenQuoteProps) {
  const [{ height, widgetOpacity, quoteOpacity }] = useState(createAnimatedValues);
  const [isMeasured, setIsMeasured] = useState(false);
  const [quoteHeight, setQuoteHeight] = useState(0);
  const [isQuoteShown, setIsQuoteShown] = useState(false);

  function measureWidget({ nativeEvent }: LayoutChangeEvent) {
    if (isMeasured) return;
    height.setValue(nativeEvent.layout.height + distance);
    setIsMeasured(true);
  }

  function showQuote(feeling: number, celebrate: () => void) {
    const fade = (value: Animated.Value, toValue: number, useNativeDriver = true) =>
      Animated.timing(value, { toValue, duration: motionDuration(FADE_DURATION), useNativeDriver });
    const change = Animated.sequence([
      fade(widgetOpacity, 0),
      Animated.parallel([fade(quoteOpacity, 1), fade(height, quoteHeight + DISTANCE, false)]),
    ]);
    change.start(({ finished }) => {
      if (!finished) return;
      setIsQuoteShown(true);
      if (feeling === GREAT) celebrate();
    });
  }

  return (
    <Animated.View style={isMeasured && { height }} testID={testID}>
      <Animated.View style={{ opacity: widgetOpacity }}>
        <MoodWidget
          loggedFrom="home_feed"
          onRecordFeeling={showQuote}
          onLayout={measureWidget}
          style={{ marginTop: distance }}
          testID={testID}
        />
      </Animated.View>
      <Animated.View
        aria-hidden={!isQuoteShown}
        pointerEvents={isQuoteShown ? 'auto' : 'none'}
        style={[styles.quote, { opacity: quoteOpacity }]}
      >
        <Quote quote={quote} onLayout={({ nativeEvent }) => setQuoteHeight(nativeEvent.layout.height)} />
      </Animated.View>
    </Animated.View>
  );
}

const createAnimatedValues = () => ({
  height: new Animated.Value(0),
  widgetOpacity: new Animated.Value(1),
  quoteOpacity: new Animated.Value(0),
});

/** On the phone's own calendar. A time without an offset is meant in the zone that it was recorded in. */
function isFeelingOfToday(feeling: UserProfileData['latest_feeling']): boolean {
  if (!feeling) return false;
  const createdAt = parseISO(feeling.createdAt, { in: tz(feeling.timezone) });
  return isToday(new Date(createdAt.getTime()));
}

const styles = StyleSheet.create({ quote: { position: 'absolute', top: 0, left: 0, right: 0 } });
