/** The rest of the component kit: its controls with the names and states that screen readers in browsers miss. */
import type { ComponentProps } from 'react';
import {
  Avatar,
  Badge,
  Card,
  Checkbox as KitCheckbox,
  configureFonts,
  DataTable as KitDataTable,
  DefaultTheme,
  Dialog as KitDialog,
  HelperText as KitHelperText,
  List,
  MD2LightTheme,
  Menu as KitMenu,
  Paragraph as KitParagraph,
  Provider,
  RadioButton as KitRadioButton,
  Switch,
  TextInput as KitTextInput,
  Title as KitTitle,
} from 'react-native-paper';

import { FONT_MULTIPLIER } from './fontScale';
import { useCover } from './modal/useCover';
import { scaledTextStyle } from './scaledTextStyle';

export {
  Avatar,
  Badge,
  Card,
  configureFonts,
  DefaultTheme,
  List,
  MD2LightTheme,
  Provider,
  Switch,
};

export type TextInputProps = ComponentProps<typeof KitTextInput>;
export type HelperTextProps = ComponentProps<typeof KitHelperText>;

/** The kit's own sizes: a browser enlarges only sizes that it is given. */
const INPUT_TEXT = { fontSize: 16 };
const HELPER_TEXT = { fontSize: 12 };
const PARAGRAPH_TEXT = { fontSize: 14, lineHeight: 20 };
const TITLE_TEXT = { fontSize: 20, lineHeight: 30 };
const DIALOG_TITLE = { fontSize: 20, lineHeight: 30 };
const COLUMN_TITLE = { fontSize: 12, lineHeight: 24 };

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

export function Paragraph({ style, ...props }: ComponentProps<typeof KitParagraph>) {
  return (
    <KitParagraph
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      style={scaledTextStyle([PARAGRAPH_TEXT, style])}
      {...props}
    />
  );
}

export function Title({ style, ...props }: ComponentProps<typeof KitTitle>) {
  return (
    <KitTitle maxFontSizeMultiplier={FONT_MULTIPLIER} style={scaledTextStyle([TITLE_TEXT, style])} {...props} />
  );
}

function DialogTitle({ style, ...props }: ComponentProps<typeof KitDialog.Title>) {
  return (
    <KitDialog.Title
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      style={scaledTextStyle([DIALOG_TITLE, style])}
      {...props}
    />
  );
}

function AppMenu(props: ComponentProps<typeof KitMenu>) {
  useCover(props.visible);
  return <KitMenu {...props} />;
}
export const Menu = Object.assign(AppMenu, { Item: KitMenu.Item });

function AppDialog(props: ComponentProps<typeof KitDialog>) {
  useCover(props.visible);
  return <KitDialog {...props} />;
}
export const Dialog = Object.assign(AppDialog, {
  Title: DialogTitle,
  Content: KitDialog.Content,
  Actions: KitDialog.Actions,
  ScrollArea: KitDialog.ScrollArea,
});

function ColumnTitle({ textStyle, ...props }: ComponentProps<typeof KitDataTable.Title>) {
  return (
    <KitDataTable.Title
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      textStyle={scaledTextStyle([COLUMN_TITLE, textStyle])}
      {...props}
    />
  );
}

function AppDataTable(props: ComponentProps<typeof KitDataTable>) {
  return <KitDataTable {...props} />;
}
export const DataTable = Object.assign(AppDataTable, {
  Header: KitDataTable.Header,
  Title: ColumnTitle,
  Row: KitDataTable.Row,
  Cell: KitDataTable.Cell,
});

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
