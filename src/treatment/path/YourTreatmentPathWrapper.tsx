import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { SPACING } from '#/design/tokens/spacing';

/** Around what stands under the introduction of the plan. */
export function YourTreatmentPathWrapper({ children }: { children: ReactNode }) {
  return <View style={styles.wrapper}>{children}</View>;
}

const styles = StyleSheet.create({
  wrapper: { marginTop: SPACING.TINY, paddingBottom: SPACING.STANDARD_ANDROID_BOTTOM_PADDING },
});
