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
  Dialog as KitDialog,
  HelperText as KitHelperText,
  List,
  MD2LightTheme,
  Menu as KitMenu,
  Paragraph as KitParagraph,
  Portal,
  Provider,
  RadioButton as KitRadioButton,
  Switch,
  TextInput as KitTextInput,
  Title as KitTitle,
} from 'react-native-paper';

import { FONT_MULTIPLIER } from './fontScale';
import { Cover } from './modal/Cover';
import { scaledTextStyle } from './scaledTextStyle';

export {
  Avatar,
  Badge,
  Card,
  configureFonts,
  DataTable,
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

/**
 * The caller's style follows the default in the array, so a fontSize of its own takes the place of
 * 16. Both style and maxFontSizeMultiplier are taken out of the props first; otherwise the spread
 * at the end would put the unscaled style back.
 */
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

/**
 * Not exported by itself: screens reach it as Dialog.Title.
 */
function DialogTitle({ style, ...props }: ComponentProps<typeof KitDialog.Title>) {
  return (
    <KitDialog.Title
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      style={scaledTextStyle([DIALOG_TITLE, style])}
      {...props}
    />
  );
}

/**
 * The kit also takes an element as anchor and draws it where the menu stands. Here that would be
 * inside the cover, so the type leaves only a point on the screen.
 */
type MenuProps = ComponentProps<typeof KitMenu> & { anchor: { x: number; y: number } };

/**
 * The one visible prop drives both the cover and the kit's menu, and the back key ends in the same
 * onDismiss as the kit's own way of closing.
 */
function AppMenu(props: MenuProps) {
  return (
    <Cover isOpen={props.visible} onBackKey={props.onDismiss}>
      {/* The kit lifts menus into its nearest host, which else lies above the cover. */}
      <Portal.Host>
        <KitMenu {...props} />
      </Portal.Host>
    </Cover>
  );
}
export const Menu = Object.assign(AppMenu, { Item: KitMenu.Item });

/**
 * The default is settled here, before the spread, so that the cover and the kit's dialog agree on
 * it. With dismissable set to false the cover gets no handler for the back key.
 */
function AppDialog({ dismissable = true, ...props }: ComponentProps<typeof KitDialog>) {
  return (
    <Cover isOpen={props.visible} onBackKey={dismissable ? props.onDismiss : undefined}>
      <KitDialog dismissable={dismissable} {...props} />
    </Cover>
  );
}
/**
 * Only the title is the app's own; the other parts are the kit's, under the names that the kit
 * gives them.
 */
export const Dialog = Object.assign(AppDialog, {
  Title: DialogTitle,
  Content: KitDialog.Content,
  Actions: KitDialog.Actions,
  ScrollArea: KitDialog.ScrollArea,
});

export const TextInputIcon = KitTextInput.Icon;
export const TextInputAffix = KitTextInput.Affix;

/**
 * 'mixed' is what ARIA calls the third state. Without the const assertion its type would widen to
 * string, which aria-checked doesn't accept.
 */
const ariaStates = { checked: true, unchecked: false, indeterminate: 'mixed' } as const;

/** Checkbox and radio button have no text of their own. */
interface Named {
  /**
   * Required, so that a control without a name doesn't compile.
   */
  accessibilityLabel: string;
}

/**
 * An indeterminate status becomes aria-checked 'mixed'. The attribute stands before the spread, so
 * a caller that passes its own keeps it.
 */
function AppCheckbox(props: ComponentProps<typeof KitCheckbox.Android> & Named) {
  return <KitCheckbox.Android aria-checked={ariaStates[props.status]} {...props} />;
}
/**
 * Android points to the wrapped control too, so neither spelling gets around the required name.
 * Item stays the kit's, since it draws a label.
 */
export const Checkbox = Object.assign(AppCheckbox, { Item: KitCheckbox.Item, Android: AppCheckbox });

function AppRadioButton(props: ComponentProps<typeof KitRadioButton.Android> & Named) {
  // A radio button may come without a status when its group decides. The attribute is then
  // undefined instead of a guessed state.
  return <KitRadioButton.Android aria-checked={props.status && ariaStates[props.status]} {...props} />;
}
export const RadioButton = Object.assign(AppRadioButton, {
  Group: KitRadioButton.Group,
  Item: KitRadioButton.Item,
  Android: AppRadioButton,
});
