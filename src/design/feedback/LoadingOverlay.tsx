import { StyleSheet, View } from 'react-native';

import { ActivityIndicator } from '../kit';

/** Covers its parent while something runs that must not be done twice. */
export function LoadingOverlay({ visible }: { visible: boolean }) {
  if (!visible) return null;
  return (
    // It answers touches, so that a field above it keeps the focus.
    <View testID="LoadingOverlay" onStartShouldSetResponder={() => true} style={styles.overlay}>
      <ActivityIndicator size="large" />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.75)',
  },
});
