import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { deviceInfo } from '#/platform/deviceInfo';

import { FONT_MULTIPLIER } from './fontScale';

const { fontScale } = deviceInfo;

export function scaledTextStyle(
  style: StyleProp<TextStyle>,
  maxFontSizeMultiplier: number | null = FONT_MULTIPLIER,
): StyleProp<TextStyle> {
  const factor = Math.min(fontScale, maxFontSizeMultiplier ?? fontScale);
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  if (factor === 1 || !fontSize) return style;
  return [style, { fontSize: fontSize * factor }, lineHeight ? { lineHeight: lineHeight * factor } : null];
}
