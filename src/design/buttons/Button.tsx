/*
 * Builds a button from a surface, a ripple and a label that may wrap. The mode and the disabled
 * state choose the colours; the label style is then flattened into one object, so that the icon or
 * spinner can take its final size and colour from it. The props not used for looks go on to the
 * ripple, which handles the press.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { ActivityIndicator, FONT_MULTIPLIER, Icon, Surface, Text, TouchableRipple } from '../kit';
import { useAppTheme } from '../theme';
import { COLORS } from '../tokens/colors';
import { TEXT_STYLES } from '../tokens/textStyles';

/**
 * Derived from the kit's components, so these types follow whatever props the kit accepts.
 */
type RippleProps = Parameters<typeof TouchableRipple>[0];
type IconSource = Parameters<typeof Icon>[0]['source'];

export interface ButtonProps
  extends Pick<RippleProps, 'accessibilityHint' | 'accessibilityLabel' | 'disabled' | 'hitSlop' | 'onPress' | 'testID'> {
  children?: ReactNode;
  mode?: 'contained' | 'outlined' | 'text';
  /** Fills a contained button. */
  buttonColor?: string;
  textColor?: string;
  uppercase?: boolean;
  icon?: IconSource;
  /** Shows a spinner in place of the icon. */
  loading?: boolean;
  maxFontSizeMultiplier?: number;
  style?: StyleProp<ViewStyle>;
  /** With "row-reverse" the icon stands after the label. */
  contentStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

/**
 * Both replace the caller's and the theme's colours while the button is disabled.
 */
const DISABLED_FILL = 'rgba(0, 0, 0, 0.12)';
const DISABLED_TEXT = 'rgba(0, 0, 0, 0.32)';

/** Looks like the kit's button, which cuts a label that needs more than one line. */
export function Button({
  children,
  mode = 'text',
  buttonColor,
  textColor,
  uppercase = false,
  icon,
  loading = false,
  maxFontSizeMultiplier = FONT_MULTIPLIER,
  disabled,
  style,
  contentStyle,
  labelStyle,
  ...pressable
}: ButtonProps) {
  const { colors } = useAppTheme();
  const isFilled = mode === 'contained';
  // An explicit text colour wins; otherwise white goes on a filled button and the primary colour
  // on the other modes.
  const ownColor = textColor ?? (isFilled ? COLORS.WHITE : colors.primary);
  // Takes effect in the contained mode alone; the others use the transparent flat style.
  const fill = disabled ? DISABLED_FILL : (buttonColor ?? colors.primary);
  // The caller's label style comes last, so a colour in it wins even over the disabled one, and
  // the icon follows.
  const label = StyleSheet.flatten<TextStyle>([
    TEXT_STYLES.LABEL_LARGE,
    { color: disabled ? DISABLED_TEXT : ownColor },
    uppercase && styles.uppercase,
    labelStyle,
  ]);
  // Looks inside nested style arrays as well, because callers such as PrimaryButton pass
  // contentStyle as an array.
  const iconStyle = StyleSheet.flatten(contentStyle)?.flexDirection === 'row-reverse' ? styles.iconLast : styles.icon;

  // The ripple needs the same corner radius as the surface, so it is read from the merged styles:
  // a caller's 38 replaces the 4 for both.
  return (
    <Surface
      style={[
        styles.button,
        isFilled ? [{ backgroundColor: fill }, !disabled && styles.raised] : styles.flat,
        mode === 'outlined' && styles.outlined,
        style,
      ]}
    >
      <TouchableRipple
        borderless
        accessibilityRole="button"
        accessibilityState={{ disabled: !!disabled }}
        disabled={disabled}
        rippleColor={isFilled ? 'rgba(255, 255, 255, 0.24)' : 'rgba(0, 0, 0, 0.08)'}
        style={{ borderRadius: StyleSheet.flatten([styles.button, style]).borderRadius }}
        {...pressable}
      >
        <View style={[styles.content, contentStyle]}>
          {loading || icon ? (
            <View style={iconStyle}>
              {loading ? (
                <ActivityIndicator size={label.fontSize} color={String(label.color)} />
              ) : (
                <Icon source={icon} size={label.fontSize ?? 16} color={String(label.color)} />
              )}
            </View>
          ) : null}
          <Text selectable={false} maxFontSizeMultiplier={maxFontSizeMultiplier} style={[styles.label, label]}>
            {children}
          </Text>
        </View>
      </TouchableRipple>
    </Surface>
  );
}

/**
 * The negative icon margin eats into the label's margin of 16, leaving a gap of 12 on whichever
 * side the icon stands. The outlined style sets no border colour; that is left to the caller's
 * style. The label can shrink, which makes a long text wrap within the maximum width.
 */
const styles = StyleSheet.create({
  button: { minWidth: 64, maxWidth: '100%', borderRadius: 4 },
  flat: { backgroundColor: 'transparent', elevation: 0 },
  raised: { elevation: 2 },
  outlined: { borderWidth: 1 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  icon: { marginLeft: 12, marginRight: -4 },
  iconLast: { marginLeft: -4, marginRight: 12 },
  label: { flexShrink: 1, marginVertical: 9, marginHorizontal: 16, textAlign: 'center' },
  uppercase: { textTransform: 'uppercase' },
});
