import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import { Paragraph } from '#/design/typography';

interface Props {
  children?: ReactNode;
  onPress?: () => void;
  /** Glyph of the main icon font. */
  iconName?: string;
  hideIcon?: boolean;
  isFirst?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A row of a list of links. */
export function CardLinkButton({ children, iconName = 'file-document-outline', hideIcon = false, ...props }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={6}
      testID={props.testID}
      onPress={props.onPress}
      style={({ pressed }) => [styles.row, props.isFirst && styles.first, pressed && styles.pressed, props.style]}
    >
      {hideIcon ? null : <MaterialCommunityIcon name={iconName} size={24} color={COLORS.DARK_GRAY} style={styles.icon} />}
      <View style={styles.label}>
        <Paragraph size="medium" style={styles.text}>
          {children}
        </Paragraph>
        <MaterialCommunityIcon name="chevron-right" size={24} color={COLORS.DARK_GRAY} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 14 },
  first: { marginTop: 0 },
  pressed: { opacity: 0.6 },
  // Beside the text, which stands above the line.
  icon: { marginBottom: 14 },
  label: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingBottom: 14,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.BLACK_38,
  },
  text: { flex: 1, fontWeight: '600' },
});
