import { Alert } from 'react-native';

import { pauseTaps } from '../tapPause';
import { alertClosed } from './alertClosed';
import type { AlertContent, ShowAlert } from './types';

/** Nobody answers a question within this time, in milliseconds: that was the second of two quick taps. */
const TIME_TO_READ = 500;

/** The alerts whose buttons still do something. */
const open = new Set<AlertContent>();

export const showAlert: ShowAlert = (alert) => {
  const { title, message, buttons = [{ text: 'OK' }], cancelable = false } = alert;
  const shownAt = performance.now();
  pauseTaps();
  open.add(alert);
  const closing = buttons.map((button) => ({
    ...button,
    onPress() {
      if (performance.now() - shownAt < TIME_TO_READ && open.has(alert)) return showAlert(alert);
      alertClosed.tell();
      if (open.delete(alert)) button.onPress?.();
    },
  }));
  Alert.alert(title, message, closing, { cancelable, onDismiss: () => open.delete(alert) });
};

/**
 * Nobody is there any more to answer: questions are declined. The phone leaves them on the screen until a tap, which then
 * does nothing.
 */
export function closeAlerts(): void {
  for (const alert of [...open]) {
    open.delete(alert);
    alert.buttons?.find(({ style }) => style === 'cancel')?.onPress?.();
  }
}
