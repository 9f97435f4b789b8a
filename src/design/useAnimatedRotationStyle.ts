/*
 * Keeps one animated angle per component, times it towards 0 or the given degrees when the flag
 * flips, and hands it back as a rotate transform.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { motionDuration } from './motion';

const defaults = { rotationDegrees: 90, duration: 300 };

/** Turns a view, drawn as the toolkit's `Animated.View`, whenever the flag changes. */
export function useAnimatedRotationStyle(isRotated: boolean, { rotationDegrees, duration } = defaults) {
  const target = isRotated ? rotationDegrees : 0;
  // Starts at the target, so a view first drawn rotated stands there without turning.
  const [angle] = useState(() => new Animated.Value(target));

  useEffect(() => {
    const turn = Animated.timing(angle, {
      toValue: target,
      duration: motionDuration(duration),
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: true,
    });
    turn.start();
    return () => turn.stop();
  }, [angle, target, duration]);

  const rotate = angle.interpolate({ inputRange: [0, 360], outputRange: ['0deg', '360deg'] });
  return { transform: [{ rotate }] };
}
