import { StyleSheet, View } from 'react-native';

import { PassingLight } from '#/content/home/ShimmeringBlock';

/** Keeps the place of a tracker that is on its way. */
export function JourneyTrackerSkeletonState() {
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel="Loading"
      style={styles.block}
      testID="JourneyTrackerSkeletonState"
    >
      <PassingLight />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { width: '100%', height: 210, borderRadius: 8, overflow: 'hidden', backgroundColor: '#E5E7EB' },
});
