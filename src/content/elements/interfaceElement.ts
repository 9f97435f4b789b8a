import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

/**
 * One thing on a page, described by the server or by the app itself. Until it is drawn, its fields are the
 * sender's word: `elementKinds` tells what each kind carries, and reads it. Every kind may have a `key` (identity
 * within its list), a `testID`, a `localVisibility` (`useLocalVisibility`) and an `analyticsInfo` (its view event).
 */
export interface InterfaceElement {
  type: string;
  [field: string]: unknown;
}

/** A button of a card, or of the row that closes a group of cards. */
export interface CardButton {
  text?: string;
  /** Glyph of the main icon font, drawn in place of the text. */
  icon?: string;
  /** What screen readers say, where the text alone leaves open what is meant. */
  accessibilityLabel?: string;
  action?: DataDrivenAction;
  disabled?: boolean;
}

export function isIconButton(button: CardButton): button is CardButton & { icon: string } {
  return Boolean(button.icon);
}
