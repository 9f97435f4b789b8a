/*
 * Draws the word "New" in white on a small rounded badge, filled with a gradient between two theme
 * colours.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

import { legacyStyledComponentsTheme } from './theme';
import { DeprecatedLabel } from './typography';

/** The "New" badge. */
export function LabelWithGradient() {
  // Both points have y 1, so the colour changes from left to right alone, and the first 30 % of
  // the width keeps the start colour.
  return (
    <LinearGradient
      colors={[
        legacyStyledComponentsTheme.brandGradientLightButtonStart,
        legacyStyledComponentsTheme.brandGradientLightButtonFinish,
      ]}
      start={{ x: 0.3, y: 1 }}
      end={{ x: 1, y: 1 }}
      style={styles.badge}
    >
      <DeprecatedLabel style={styles.label}>New</DeprecatedLabel>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  badge: { paddingVertical: 2, paddingHorizontal: 4, borderRadius: 2 },
  label: { color: 'white', fontSize: 12, lineHeight: 14, fontWeight: '400' },
});
