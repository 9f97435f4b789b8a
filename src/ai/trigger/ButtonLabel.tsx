import { StyleSheet, View } from 'react-native';

import { AiSparkleIcon } from '#/design/icons/AiSparkleIcon';
import { COLORS } from '#/design/tokens/colors';
import { LabelLarge } from '#/design/typography';

export interface ButtonLabelProps {
  label: string;
  /** An animated one is white: it is a mask, and the ground of one. */
  variant: 'plain' | 'animated';
}

export function ButtonLabel({ label, variant }: ButtonLabelProps) {
  const color = variant === 'plain' ? COLORS.ZRV_DARK_BLUE : COLORS.WHITE;
  return (
    <View style={styles.row}>
      <AiSparkleIcon width={20} height={20} fill={color} />
      <LabelLarge style={[styles.label, { color }]}>{label}</LabelLarge>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 1, marginLeft: 8, textAlignVertical: 'center' },
});
