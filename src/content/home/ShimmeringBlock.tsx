import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { motionDuration } from '#/design/motion';
import { cardWidth } from '#/design/tokens/surfaces';

const SWEEP_DURATION = 800;

const BARS = [
  { width: '85%', height: 24, borderRadius: 12 },
  { width: '95%', height: 16, borderRadius: 8, marginTop: 10 },
  { width: '70%', height: 16, borderRadius: 8, marginTop: 6 },
  { width: '50%', height: 14, borderRadius: 7, marginTop: 12 },
] as const;

/** Stands in for a card that is on its way: lines of text and a picture, with a light passing over them. */
export function ShimmeringBlock({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View accessible accessibilityRole="progressbar" accessibilityLabel="Loading" style={[styles.block, style]}>
      <View style={styles.column}>
        {BARS.map((bar) => (
          <View key={bar.width} style={[styles.shape, bar]} />
        ))}
      </View>
      <View style={[styles.shape, styles.picture]} />
      <PassingLight />
    </View>
  );
}

/** White, so that it shows on the grey shapes only. */
export function PassingLight() {
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const duration = motionDuration(SWEEP_DURATION);
    if (duration === 0) return undefined;
    // Browsers have no native driver. Without one an endless movement redraws the page on every frame, and keeps large
    // pages from loading: there the light passes once.
    const useNativeDriver = Platform.OS !== 'web';
    const sweep = Animated.timing(progress, { toValue: 1, duration, easing: Easing.linear, useNativeDriver });
    const sweeps = useNativeDriver ? Animated.loop(sweep) : sweep;
    sweeps.start();
    return () => sweeps.stop();
  }, [progress]);

  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-cardWidth, cardWidth] });
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { transform: [{ translateX }] }]}>
      <LinearGradient colors={LIGHT} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.light} />
    </Animated.View>
  );
}

const LIGHT = ['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 0.6)', 'rgba(255, 255, 255, 0)'] as const;

const styles = StyleSheet.create({
  block: { flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  column: { flex: 1, marginRight: 20 },
  shape: { backgroundColor: '#E5E7EB' },
  picture: { width: 56, height: 56, borderRadius: 16 },
  light: { flex: 1 },
});
