/*
 * Draws three dots that fade out and in, one after the other, for as long as they are mounted.
 * Each dot runs its own loop after its own delay, and stands still when motion is reduced.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useIsMotionReduced } from '#/design/motion';
import { BodyMedium } from '#/design/typography';

const FADE_MS = 600;
/** How long each dot waits before it begins. */
const HOLDS_MS = [0, (1 - 0.66) * FADE_MS, (1 - 0.33) * FADE_MS];

export function LoadingEllipses() {
  return (
    <View aria-hidden style={styles.row}>
      {HOLDS_MS.map((hold) => (
        <Dot key={hold} hold={hold} />
      ))}
    </View>
  );
}

function Dot({ hold }: { hold: number }) {
  const isStill = useIsMotionReduced();
  const [opacity] = useState(() => new Animated.Value(1));

  useEffect(() => {
    if (isStill) return undefined;
    const fadeTo = (toValue: number) => Animated.timing(opacity, { toValue, duration: FADE_MS, useNativeDriver: true });
    const blinking = Animated.loop(Animated.sequence([fadeTo(0), fadeTo(1)]));
    const timer = setTimeout(() => blinking.start(), hold);
    // Also runs when the motion setting changes, and the reset then keeps a dot from staying half
    // faded.
    return () => {
      clearTimeout(timer);
      blinking.stop();
      opacity.setValue(1);
    };
  }, [isStill, hold, opacity]);

  return (
    <Animated.View style={{ opacity }}>
      <BodyMedium>.</BodyMedium>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
