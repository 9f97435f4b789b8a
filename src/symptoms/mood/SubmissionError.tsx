import { StyleSheet, View } from 'react-native';

import { MaterialIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium } from '#/design/typography';

/** Says in the daily prompt what is missing or went wrong. */
export function SubmissionError({ message }: { message: string }) {
  return (
    <View role="alert" style={styles.panel} testID="MoodTrackerModalError">
      <MaterialIcon name="error" size={20} color={COLORS.DARK_RED} />
      <BodyMedium style={styles.message}>{message}</BodyMedium>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 10,
    marginTop: 24,
    padding: 12,
    borderRadius: 8,
    backgroundColor: COLORS.LIGHT_PINK,
  },
  message: { flex: 1, color: COLORS.DARK_RED },
});
