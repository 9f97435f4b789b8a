/**
 * The app's doorway to the component kit: the kit's own components, and its texts with the app's font-scale cap. Home
 * loads all that is here; what only later screens use is in `kitForms`. Both import what they pass on: the build finds the
 * file of an imported member, but loads the whole kit for an `export … from`.
 */
import type { ComponentProps } from 'react';
import {
  ActivityIndicator as KitActivityIndicator,
  Button,
  Chip,
  Divider,
  FAB,
  Icon,
  IconButton,
  Modal,
  Portal,
  ProgressBar,
  Snackbar,
  Surface,
  Text as KitText,
  TouchableRipple,
} from 'react-native-paper';

import { FONT_MULTIPLIER } from './fontScale';
import { scaledTextStyle } from './scaledTextStyle';

export {
  Button,
  Chip,
  Divider,
  FAB,
  FONT_MULTIPLIER,
  Icon,
  IconButton,
  Modal,
  Portal,
  ProgressBar,
  Snackbar,
  Surface,
  TouchableRipple,
};

export type TextProps = ComponentProps<typeof KitText>;

export function Text({ maxFontSizeMultiplier = FONT_MULTIPLIER, style, ...props }: TextProps) {
  return (
    <KitText
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={props.allowFontScaling === false ? style : scaledTextStyle(style, maxFontSizeMultiplier)}
      {...props}
    />
  );
}

export function ActivityIndicator(props: ComponentProps<typeof KitActivityIndicator>) {
  return <KitActivityIndicator accessibilityLabel="Loading" {...props} />;
}
