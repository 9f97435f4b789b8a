/*
 * Shows a small spinner near the top of the screen once people have waited half a second for an
 * errand. `ErrandSign` decides whether one is awaited and mounts `LateSign`, whose own timer
 * decides when to draw.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useWatched } from '#/base/watched';
import { errandsUnderWay } from '#/navigation/actions/errand';
import { useCurrentRoute } from '#/navigation/currentRoute';

import { ActivityIndicator, Portal } from '../kit';
import { COLORS } from '../tokens/colors';

/** Most are done before anybody waits for them. */
const PATIENCE_MS = 500;

/** Tells people that what they have tapped is on its way. They can do something else meanwhile. */
export function ErrandSign() {
  const errands = useWatched(errandsUnderWay);
  const isAwaited = useCurrentRoute(() => errands.some((errand) => errand.isAwaited()));
  return isAwaited ? <LateSign /> : null;
}

/**
 * The wait counts from mounting: one that ends after 300 ms clears the timer and draws nothing,
 * and the next starts from zero.
 */
function LateSign() {
  const [isLate, setIsLate] = useState(false);
  const { top } = useSafeAreaInsets();
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);

  if (!isLate) return null;
  // Touches pass through the sign, so the page under it stays usable.
  return (
    <Portal>
      <View pointerEvents="none" style={[styles.place, { top: top + 56 }]}>
        <View style={styles.sign} testID="ErrandSign">
          <ActivityIndicator size={24} />
        </View>
      </View>
    </Portal>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  sign: { padding: 8, borderRadius: 20, backgroundColor: COLORS.WHITE, boxShadow: '0 1px 6px rgba(0, 0, 0, 0.25)' },
});
