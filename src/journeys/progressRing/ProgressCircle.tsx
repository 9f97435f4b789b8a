import { useEffect, useId, useRef, useState } from 'react';
import { Animated } from 'react-native';
import Svg, { Circle, Defs, LinearGradient, Stop } from 'react-native-svg';

import { motionDuration } from '#/design/motion';
import { useProgressCircleAnimation } from '#/design/page/progressCircleAnimation';
import { COLORS } from '#/design/tokens/colors';

interface Props {
  /** 0 to 100 */
  percentage: number;
  size?: number;
  strokeWidth?: number;
  animationDuration?: number;
  /** False shows the percentage whatever the page in front does. */
  animated?: boolean;
}

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

/** A ring that fills while the page in front is scrolled past its journey tracker. */
export function ProgressCircle({
  percentage,
  size = 32,
  strokeWidth = 4,
  animationDuration = 1000,
  animated = true,
}: Props) {
  const progress = useArcProgress(percentage, animationDuration, animated);
  const trackOpacity = useTrackOpacity((animationDuration * 2) / 3, animated);

  const gradientId = useId();

  const width = size + 2 * strokeWidth;
  const circumference = Math.PI * size;
  const ring = {
    cx: width / 2,
    cy: width / 2,
    r: size / 2,
    strokeWidth,
    fill: 'none',
    strokeLinecap: 'round',
  } as const;
  const emptied = progress.interpolate({ inputRange: [0, 100], outputRange: [circumference, 0], extrapolate: 'clamp' });
  return (
    <Svg width={width} height={width}>
      <Defs>
        <LinearGradient id={gradientId} x1="0%" x2="100%" y1="0%" y2="0%">
          <Stop offset="0%" stopColor="#0DB43C" />
          <Stop offset="100%" stopColor="#4DE377" />
        </LinearGradient>
      </Defs>
      <AnimatedCircle {...ring} stroke={COLORS.LIGHTEST_GRAY} opacity={trackOpacity} />
      <AnimatedCircle
        {...ring}
        stroke={`url(#${gradientId})`}
        strokeDasharray={[circumference, circumference]}
        strokeDashoffset={emptied}
        transform={`rotate(-90 ${ring.cx} ${ring.cy})`}
      />
    </Svg>
  );
}

function useArcProgress(percentage: number, duration: number, animated: boolean): Animated.Value {
  const { scrollAnimatedValue, trackerHeight } = useProgressCircleAnimation();
  const [progress] = useState(() => new Animated.Value(0));
  const isFilled = useRef(false);

  useEffect(() => {
    if (!animated || !scrollAnimatedValue) {
      progress.setValue(percentage);
      return undefined;
    }
    const listener = scrollAnimatedValue.addListener(({ value }) => {
      const isPastTracker = value >= trackerHeight.get();
      if (isPastTracker === isFilled.current) return;
      isFilled.current = isPastTracker;
      moveTo(progress, isPastTracker ? percentage : 0, duration);
    });
    return () => scrollAnimatedValue.removeListener(listener);
  }, [animated, scrollAnimatedValue, trackerHeight, percentage, duration, progress]);

  return progress;
}

/** The track comes with the first scrolling, and never goes before it has fully come. */
function useTrackOpacity(duration: number, animated: boolean): Animated.Value {
  const { scrollAnimatedValue, scrollPositionRef, trackerHeight } = useProgressCircleAnimation();
  const [opacity] = useState(() => new Animated.Value(0));
  const shownAt = useRef<number>(undefined);
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    if (!animated || !scrollAnimatedValue) {
      opacity.setValue(1);
      return undefined;
    }
    // Before any tracker has told its height the arc shows at once, and so does the track under it.
    function shareOf(offset: number) {
      const height = trackerHeight.get();
      return offset >= height ? 1 : Math.max(0, offset / height);
    }

    function hideUnlessScrolled() {
      if (shareOf(scrollPositionRef.current) > 0) return;
      shownAt.current = undefined;
      moveTo(opacity, 0, duration);
    }

    const listener = scrollAnimatedValue.addListener(({ value }) => {
      const share = shareOf(value);
      if (share > 0) {
        moveTo(opacity, share, shownAt.current === undefined ? duration : FOLLOW_DURATION);
        shownAt.current ??= Date.now();
      } else if (shownAt.current !== undefined) {
        clearTimeout(hiding.current);
        hiding.current = setTimeout(hideUnlessScrolled, Math.max(0, shownAt.current + duration - Date.now()));
      }
    });
    return () => scrollAnimatedValue.removeListener(listener);
  }, [animated, scrollAnimatedValue, scrollPositionRef, trackerHeight, duration, opacity]);

  useEffect(() => () => clearTimeout(hiding.current), []);
  return opacity;
}

const FOLLOW_DURATION = 50;

function moveTo(value: Animated.Value, toValue: number, duration: number): void {
  Animated.timing(value, { toValue, duration: motionDuration(duration), useNativeDriver: false }).start();
}
