/**
 * The app's doorway to the component kit: the kit's own components, its texts with the app's font-scale cap, and its
 * controls with the names and states that screen readers in browsers miss.
 */
import type { ComponentProps } from 'react';
import {
  ActivityIndicator as KitActivityIndicator,
  Checkbox as KitCheckbox,
  HelperText as KitHelperText,
  RadioButton as KitRadioButton,
  Text as KitText,
  TextInput as KitTextInput,
} from 'react-native-paper';

import { FONT_MULTIPLIER } from '#/design/fontScale';
import { scaledTextStyle } from '#/design/scaledTextStyle';

export { FONT_MULTIPLIER };
export {
  Avatar,
  Badge,
  Button,
  Card,
  Chip,
  configureFonts,
  DataTable,
  DefaultTheme,
  Dialog,
  Divider,
  FAB,
  Icon,
  IconButton,
  List,
  MD2LightTheme,
  Modal,
  Paragraph,
  Portal,
  ProgressBar,
  Provider,
  Snackbar,
  Surface,
  Switch,
  Title,
  TouchableRipple,
} from 'react-native-paper';

export type TextProps = ComponentProps<typeof KitText>;
export type TextInputProps = ComponentProps<typeof KitTextInput>;
export type HelperTextProps = ComponentProps<typeof KitHelperText>;

export const Text = ({ maxFontSizeMultiplier = FONT_MULTIPLIER, style, ...props }: TextProps) => (
  <KitText
    maxFontSizeMultiplier={maxFontSizeMultiplier}
    style={props.allowFontScaling === false ? style : scaledTextStyle(style, maxFontSizeMultiplier)}
    {...props}
  />
);

/** The kit's own sizes: a browser enlarges only sizes that it is given. */
const INPUT_TEXT = { fontSize: 16 };
const HELPER_TEXT = { fontSize: 12 };

export const TextInput = ({ maxFontSizeMultiplier = FONT_MULTIPLIER, style, ...props }: TextInputProps) => (
  <KitTextInput
    maxFontSizeMultiplier={maxFontSizeMultiplier}
    style={scaledTextStyle([INPUT_TEXT, style], maxFontSizeMultiplier)}
    {...props}
  />
);

export const HelperText = ({ maxFontSizeMultiplier = FONT_MULTIPLIER, style, ...props }: HelperTextProps) => (
  <KitHelperText
    maxFontSizeMultiplier={maxFontSizeMultiplier}
    style={scaledTextStyle([HELPER_TEXT, style])}
    {...props}
  />
);

export const TextInputIcon = KitTextInput.Icon;
export const TextInputAffix = KitTextInput.Affix;

export const ActivityIndicator = (props: ComponentProps<typeof KitActivityIndicator>) => (
  <KitActivityIndicator accessibilityLabel="Loading" {...props} />
);

const ariaStates = { checked: true, unchecked: false, indeterminate: 'mixed' } as const;

/** Neither control has a text of its own. */
type Named = { accessibilityLabel: string };

const AppCheckbox = (props: ComponentProps<typeof KitCheckbox.Android> & Named) => (
  <KitCheckbox.Android aria-checked={ariaStates[props.status]} {...props} />
);
export const Checkbox = Object.assign(AppCheckbox, { Item: KitCheckbox.Item, Android: AppCheckbox });

const AppRadioButton = (props: ComponentProps<typeof KitRadioButton.Android> & Named) => (
  <KitRadioButton.Android aria-checked={props.status && ariaStates[props.status]} {...props} />
);
export const RadioButton = Object.assign(AppRadioButton, {
  Group: KitRadioButton.Group,
  Item: KitRadioButton.Item,
  Android: AppRadioButton,
});
