import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet } from 'react-native';

import { FONT_MULTIPLIER } from '#/design/fontScale';
import { deviceInfo } from '#/platform/deviceInfo';

const { fontScale } = deviceInfo;

export const scaledTextStyle = (
  style: StyleProp<TextStyle>,
  maxFontSizeMultiplier: number | null = FONT_MULTIPLIER,
): StyleProp<TextStyle> => {
  const factor = Math.min(fontScale, maxFontSizeMultiplier ?? fontScale);
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  if (factor === 1 || !fontSize) return style;
  return [style, { fontSize: fontSize * factor }, lineHeight ? { lineHeight: lineHeight * factor } : null];
};
