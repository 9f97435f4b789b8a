import { AccessibilityInfo, LayoutAnimation } from 'react-native';

import { createWatched, useWatched } from '#/base/watched';

const isMotionReduced = createWatched(false);
void AccessibilityInfo.isReduceMotionEnabled().then(isMotionReduced.set);
AccessibilityInfo.addEventListener('reduceMotionChanged', isMotionReduced.set);

/** How long a movement may last: no time at all for people who have asked their phone for less motion. */
export const motionDuration = (milliseconds: number) => (isMotionReduced.get() ? 0 : milliseconds);

export function useIsMotionReduced() {
  return useWatched(isMotionReduced);
}

/** Lets what the next drawing moves or resizes glide to its new place. */
export function animateNextLayout(milliseconds = 300) {
  const duration = motionDuration(milliseconds);
  if (duration > 0) {
    LayoutAnimation.configureNext(
      LayoutAnimation.create(duration, LayoutAnimation.Types.easeInEaseOut, LayoutAnimation.Properties.opacity),
    );
  }
}
