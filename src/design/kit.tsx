/**
 * The app's doorway to the component kit: the kit's own components, and its texts with the app's font-scale cap. Home
 * loads all that is here; what only later screens use is in `kitForms`. Both import what they pass on: the build finds the
 * file of an imported member, but loads the whole kit for an `export … from`.
 */
import type { ComponentProps } from 'react';
import { Platform, StyleSheet } from 'react-native';
import {
  ActivityIndicator as KitActivityIndicator,
  Chip as KitChip,
  Divider,
  FAB,
  Icon,
  IconButton,
  Portal,
  ProgressBar,
  Snackbar,
  Surface,
  Text as KitText,
  TouchableRipple,
} from 'react-native-paper';

import { FONT_MULTIPLIER } from './fontScale';
import { headlineScale } from './headlineScale';
import { scaledTextStyle } from './scaledTextStyle';

export {
  Divider,
  FAB,
  FONT_MULTIPLIER,
  Icon,
  IconButton,
  Portal,
  ProgressBar,
  Snackbar,
  Surface,
  TouchableRipple,
};

export type TextProps = ComponentProps<typeof KitText>;

/** Browsers don't know the strategies by which Android breaks lines. */
const BALANCED = Platform.select<object>({ web: { textWrap: 'balance' } });

export function Text({ maxFontSizeMultiplier = FONT_MULTIPLIER, textBreakStrategy, style, ...props }: TextProps) {
  // A single word below centred lines looks lost.
  const { textAlign, fontSize } = StyleSheet.flatten(style) ?? {};
  const isCentred = textAlign === 'center';
  const largestScale = maxFontSizeMultiplier && Math.min(maxFontSizeMultiplier, headlineScale(props.children, fontSize));
  return (
    <KitText
      maxFontSizeMultiplier={largestScale}
      textBreakStrategy={textBreakStrategy ?? (isCentred ? 'balanced' : undefined)}
      style={[props.allowFontScaling === false ? style : scaledTextStyle(style, largestScale), isCentred && BALANCED]}
      {...props}
    />
  );
}

const CHIP_TEXT = { fontSize: 14, lineHeight: 20 };

export function Chip({ textStyle, ...props }: ComponentProps<typeof KitChip>) {
  return <KitChip maxFontSizeMultiplier={FONT_MULTIPLIER} textStyle={scaledTextStyle([CHIP_TEXT, textStyle])} {...props} />;
}

export function ActivityIndicator(props: ComponentProps<typeof KitActivityIndicator>) {
  return <KitActivityIndicator accessibilityLabel="Loading" {...props} />;
}
