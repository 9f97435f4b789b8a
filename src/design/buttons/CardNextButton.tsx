/*
 * Draws an outlined, rounded button with a small text and a chevron to its right, aligned to the
 * end of its container.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, type TouchableOpacityProps, type ViewStyle } from 'react-native';

import { MaterialCommunityIcon } from '../icons/fonts';
import { COLORS } from '../tokens/colors';
import { Paragraph } from '../typography';

interface Props extends Omit<TouchableOpacityProps, 'style'> {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Leads on from the end of a page to the next one. */
export function CardNextButton({ children, style, ...touchableProps }: Props) {
  // The style is merged here and kept out of the spread props, which would otherwise replace the
  // whole border and layout. The role and touch margin can be overridden.
  return (
    <TouchableOpacity accessibilityRole="button" hitSlop={8} style={[styles.button, style]} {...touchableProps}>
      <Paragraph size="small" style={styles.label}>{children}</Paragraph>
      <MaterialCommunityIcon name="chevron-right" size={20} color={COLORS.BLACK} />
    </TouchableOpacity>
  );
}

/**
 * Shrinking lets a long label wrap instead of pushing the chevron out.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    borderWidth: 1,
    borderColor: COLORS.BLACK_38,
    borderRadius: 20,
    paddingVertical: 4,
    paddingLeft: 16,
    paddingRight: 8,
  },
  label: { flexShrink: 1 },
});
