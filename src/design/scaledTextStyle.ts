import type { StyleProp, TextStyle } from 'react-native';

/** Sizes a text for the device's text size setting. The phone does so by itself: only browsers need help. */
export const scaledTextStyle = (style: StyleProp<TextStyle>, _maxFontSizeMultiplier?: number | null) => style;
