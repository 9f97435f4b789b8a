import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { PassingLight } from '#/content/home/ShimmeringBlock';

/** Keeps the place of a tracker that is on its way. */
export function JourneyTrackerSkeletonState({ containerStyle }: { containerStyle?: StyleProp<ViewStyle> }) {
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel="Loading"
      style={[styles.block, containerStyle]}
      testID="JourneyTrackerSkeletonState"
    >
      <PassingLight />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { height: 210, borderRadius: 8, overflow: 'hidden', backgroundColor: '#E5E7EB' },
});
