import { onLocalBackKey } from '../backKey/local';
import { element, openDialog } from '../browserDialog';
import type { AlertButton, AlertContent } from './types';

/** As in the app's own dialogs. */
const buttonColors = { default: '#ff7958', cancel: '#666666', destructive: '#c01c28' };
/** Grows with the browser's text size, as far as the app's own text does. */
const textSize = 'min(1rem, 24px)';

/** Draws the alert on the page, when there is one, and gives the function that takes it away. */
export function drawAlert(
  { title, message, buttons = [], cancelable }: AlertContent,
  onPress: (button: AlertButton) => void,
  onDismiss: () => void,
): (() => void) | undefined {
  if (typeof document === 'undefined') return undefined;
  const dismiss = () => cancelable && onDismiss();
  /** In browsers, the back key and Escape leave every question that can be declined. */
  const decline = () => {
    const refusal = buttons.find(({ style }) => style === 'cancel');
    if (refusal) onPress(refusal);
    else dismiss();
  };

  const heading = element('h2', { margin: '0 0 8px', fontSize: '1.125em' }, title);
  const text = element('p', { margin: '0', whiteSpace: 'pre-line', overflowWrap: 'anywhere' }, message ?? '');
  const row = element('div', {
    display: 'flex',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: '8px',
    marginTop: '16px',
  });
  row.append(...buttons.map((button) => drawButton(button, () => onPress(button))));

  const body = element('div', { padding: '24px 24px 12px' }, heading, text, row);
  const dialog = openDialog(
    { width: 'min(320px, 85vw)', borderRadius: '12px', color: 'rgba(0, 0, 0, 0.87)', fontSize: textSize, lineHeight: '1.5' },
    [body],
    decline,
  );
  dialog.role = 'alertdialog';
  dialog.ariaLabel = title;
  dialog.addEventListener('click', ({ target }) => target === dialog && dismiss());
  // As on the phone, where the page below hears nothing of the key.
  const stopListening = onLocalBackKey(() => {
    decline();
    return true;
  });
  return () => {
    stopListening();
    // Gives the focus back.
    dialog.close();
    dialog.remove();
  };
}

function drawButton({ text, style = 'default' }: AlertButton, onPress: () => void): HTMLButtonElement {
  const button = element(
    'button',
    { minWidth: '48px', minHeight: '48px', padding: '0 8px', border: 'none', background: 'none', font: 'inherit' },
    text,
  );
  Object.assign(button.style, { color: buttonColors[style], fontWeight: '600', cursor: 'pointer' });
  button.addEventListener('click', onPress);
  return button;
}
