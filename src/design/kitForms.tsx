/** The rest of the component kit: its controls with the names and states that screen readers in browsers miss. */
import type { ComponentProps } from 'react';
import {
  Avatar,
  Badge,
  Card,
  Checkbox as KitCheckbox,
  configureFonts,
  DataTable,
  DefaultTheme,
  Dialog,
  HelperText as KitHelperText,
  List,
  MD2LightTheme,
  Paragraph,
  Provider,
  RadioButton as KitRadioButton,
  Switch,
  TextInput as KitTextInput,
  Title,
} from 'react-native-paper';

import { FONT_MULTIPLIER } from './fontScale';
import { scaledTextStyle } from './scaledTextStyle';

export {
  Avatar,
  Badge,
  Card,
  configureFonts,
  DataTable,
  DefaultTheme,
  Dialog,
  List,
  MD2LightTheme,
  Paragraph,
  Provider,
  Switch,
  Title,
};

export type TextInputProps = ComponentProps<typeof KitTextInput>;
export type HelperTextProps = ComponentProps<typeof KitHelperText>;

/** The kit's own sizes: a browser enlarges only sizes that it is given. */
const INPUT_TEXT = { fontSize: 16 };
const HELPER_TEXT = { fontSize: 12 };

export function TextInput({ maxFontSizeMultiplier = FONT_MULTIPLIER, style, ...props }: TextInputProps) {
  return (
    <KitTextInput
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={scaledTextStyle([INPUT_TEXT, style], maxFontSizeMultiplier)}
      {...props}
    />
  );
}

export function HelperText({ maxFontSizeMultiplier = FONT_MULTIPLIER, style, ...props }: HelperTextProps) {
  return (
    <KitHelperText
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={scaledTextStyle([HELPER_TEXT, style])}
      {...props}
    />
  );
}

export const TextInputIcon = KitTextInput.Icon;
export const TextInputAffix = KitTextInput.Affix;

const ariaStates = { checked: true, unchecked: false, indeterminate: 'mixed' } as const;

/** Neither control has a text of its own. */
interface Named {
  accessibilityLabel: string;
}

function AppCheckbox(props: ComponentProps<typeof KitCheckbox.Android> & Named) {
  return <KitCheckbox.Android aria-checked={ariaStates[props.status]} {...props} />;
}
export const Checkbox = Object.assign(AppCheckbox, { Item: KitCheckbox.Item, Android: AppCheckbox });

function AppRadioButton(props: ComponentProps<typeof KitRadioButton.Android> & Named) {
  return <KitRadioButton.Android aria-checked={props.status && ariaStates[props.status]} {...props} />;
}
export const RadioButton = Object.assign(AppRadioButton, {
  Group: KitRadioButton.Group,
  Item: KitRadioButton.Item,
  Android: AppRadioButton,
});
