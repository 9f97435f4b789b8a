import { useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';

import { motionDuration } from '#/design/motion';
import { COLORS } from '#/design/tokens/colors';

import { BlurredRectangle, STRIP_HEIGHT } from './BlurredRectangle';

const SWEEP_MS = 2800;

interface Props {
  /** Each time it turns true, the band of colour passes once. */
  trigger: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A strip of the label's colour with one band of others in its middle. */
export function AnimatedRectangle({ trigger, style }: Props) {
  const { width } = useWindowDimensions();
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (!trigger) return undefined;
    progress.setValue(0);
    const sweep = Animated.timing(progress, { toValue: SWEEP_MS, duration: motionDuration(SWEEP_MS), useNativeDriver: true });
    sweep.start();
    return () => sweep.stop();
  }, [trigger, progress]);

  const translateX = progress.interpolate({ inputRange: [0, 1, SWEEP_MS], outputRange: [0, -width / 2, -2 * width] });
  return (
    <View style={[{ width }, style]}>
      <Animated.View style={[styles.strip, { transform: [{ translateX }] }]}>
        <AnimationBackground />
      </Animated.View>
    </View>
  );
}

function AnimationBackground() {
  const { width } = useWindowDimensions();
  const plain = [styles.plain, { width }];
  return (
    <>
      <View style={plain} />
      <BlurredRectangle />
      <View style={plain} />
    </>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row' },
  plain: { height: STRIP_HEIGHT, backgroundColor: COLORS.ZRV_DARK_BLUE },
});
