import { createContext, useContext } from 'react';
import { Animated } from 'react-native';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';

/** How far the page in front is scrolled, for the ring in the header. Scrolling draws none of its readers again. */
export interface ProgressCircleAnimation {
  /** Whether the page is scrolled past its journey tracker. */
  isVisible: Watched<boolean>;
  /** The offset at which the tracker's progress bar is out of sight. */
  trackerHeight: Watched<number>;
  scrollPositionRef: { current: number };
  /** The same offset, for those who follow it. Only the app root has one. */
  scrollAnimatedValue?: Animated.Value;
}

const ProgressCircleAnimationContext = createContext<ProgressCircleAnimation>({
  isVisible: { ...createWatched(false), set: () => {} },
  trackerHeight: { ...createWatched(0), set: () => {} },
  scrollPositionRef: { current: 0 },
});

export const ProgressCircleAnimationContextProvider = ProgressCircleAnimationContext.Provider;

/** Called once by the app root. The value never changes: readers watch its parts. */
export function useProgressCircleAnimationContextProviderValue(): ProgressCircleAnimation {
  return useOnce(() => ({
    isVisible: createWatched(false),
    trackerHeight: createWatched(0),
    scrollPositionRef: { current: 0 },
    scrollAnimatedValue: new Animated.Value(0),
  }));
}

/** For those who act on the offset without being drawn again. */
export function useProgressCircleAnimation(): ProgressCircleAnimation {
  return useContext(ProgressCircleAnimationContext);
}

export function useProgressCircleAnimationContext() {
  const { isVisible, trackerHeight, scrollPositionRef, scrollAnimatedValue } = useProgressCircleAnimation();
  return {
    progressCircleIsVisible: useWatched(isVisible),
    setProgressCircleIsVisible: isVisible.set,
    trackerHeight: useWatched(trackerHeight),
    setTrackerHeight: trackerHeight.set,
    scrollPositionRef,
    scrollAnimatedValue,
  };
}
