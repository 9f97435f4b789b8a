/*
 * Draws a bordered box with an icon, a title and the caller's children, one below the other. One
 * colour serves both border and icon.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { SparkleIcon } from '../icons/SparkleIcon';
import { TipsIcon } from '../icons/TipsIcon';
import { Text } from '../kit';
import { COLORS } from '../tokens/colors';

/**
 * The null for `none` lets a caller drop the icon, which the default would otherwise bring in.
 */
const ICONS = { Tips: TipsIcon, Sparkle: SparkleIcon, none: null };

interface Props {
  children?: ReactNode;
  /**
   * Leaves the title's colour alone; a border colour in `style` wins over it, as that comes later.
   */
  colorVariant?: string;
  title?: string;
  iconType?: keyof typeof ICONS;
  style?: StyleProp<ViewStyle>;
}

/** An outlined box for a tip. */
export function TipsOutline({ children, colorVariant = COLORS.YELLOW, title = 'Tip', iconType = 'Tips', style }: Props) {
  const Icon = ICONS[iconType];
  return (
    <View style={[styles.box, { borderColor: colorVariant }, style]}>
      {Icon ? <Icon fill={colorVariant} /> : null}
      <Text style={styles.title}>{title}</Text>
      <View>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 10, padding: 15 },
  title: { marginVertical: 8, fontSize: 18, fontWeight: '500' },
});
