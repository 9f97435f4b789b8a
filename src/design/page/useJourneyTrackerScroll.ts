import { useFocusEffect } from '@react-navigation/native';
import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { trackError } from '#/analytics/errors';

import { useProgressCircleAnimation } from './progressCircleAnimation';

interface Options {
  /** A journey tracker stands at the top of what scrolls. */
  hasJourneyTracker: boolean;
  /** The caller's scrolling fills the ring in the header. On each page one caller at most says so. */
  shouldHandleJourneyTrackerAnimation: boolean;
}

type ScrollEvent = Pick<NativeSyntheticEvent<Pick<NativeScrollEvent, 'contentOffset'>>, 'nativeEvent'>;

/** Links the scrolling of a page to the progress ring in the header. */
export function useJourneyTrackerScroll({ hasJourneyTracker, shouldHandleJourneyTrackerAnimation }: Options) {
  const { isVisible, trackerHeight, scrollPositionRef, scrollAnimatedValue } = useProgressCircleAnimation();
  const pageOffset = useRef(0);

  function moveTo(offset: number) {
    scrollPositionRef.current = offset;
    scrollAnimatedValue?.setValue(offset);
    isVisible.set(offset >= trackerHeight.get());
  }

  /** The ring shows how the page in front was left. Without a tracker there is nothing to scroll past: it fills. */
  function showPage() {
    // Until a tracker has told its height, the top of the page would count as past it.
    if (trackerHeight.get() === 0 && pageOffset.current === 0) return;
    if (hasJourneyTracker) moveTo(pageOffset.current);
    else if (scrollPositionRef.current < trackerHeight.get()) moveTo(trackerHeight.get());
  }

  useFocusEffect(() => {
    if (!shouldHandleJourneyTrackerAnimation || !scrollAnimatedValue) return undefined;
    showPage();
    return trackerHeight.subscribe(showPage);
  });

  function onScroll({ nativeEvent }: ScrollEvent) {
    if (!hasJourneyTracker || !shouldHandleJourneyTrackerAnimation) return;
    if (!scrollAnimatedValue) {
      trackError('Attempted to use journey tracker onScroll without a defined scrollAnimatedValue');
      return;
    }
    pageOffset.current = nativeEvent.contentOffset.y;
    moveTo(pageOffset.current);
  }

  return { onScroll };
}
