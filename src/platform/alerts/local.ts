import { pauseTaps } from '../tapPause';
import { alertClosed } from './alertClosed';
import { drawAlert } from './drawAlert';
import type { AlertButton, AlertContent, ShowAlert } from './types';

interface OpenAlert extends AlertContent {
  buttons: AlertButton[];
  /** Takes it away without pressing any button. */
  close(): void;
}

/** What the person has in front of them, newest last. */
export const openAlerts: OpenAlert[] = [];

export const showLocalAlert: ShowAlert = (content) => {
  const alert: OpenAlert = {
    ...content,
    buttons: content.buttons?.length ? content.buttons : [{ text: 'OK' }],
    close() {
      openAlerts.splice(openAlerts.indexOf(alert), 1);
      removeDrawing?.();
      alertClosed.tell();
    },
  };
  // As on the phone, where a newer one takes its place.
  openAlerts.at(-1)?.close();
  openAlerts.push(alert);
  const removeDrawing = drawAlert(alert, (button) => press(alert, button), alert.close);
  pauseTaps();
};

/** Presses the button with this text on the newest alert: tests have no page to press it on. */
export function pressAlertButton(text: string): void {
  const alert = openAlerts.at(-1);
  const button = alert?.buttons.find((one) => one.text === text);
  if (!alert || !button) throw new Error(`No alert with the button "${text}" is open.`);
  press(alert, button);
}

/** Nobody is there any more to answer: questions are declined. */
export function closeLocalAlerts(): void {
  for (const alert of [...openAlerts]) {
    alert.close();
    alert.buttons.find(({ style }) => style === 'cancel')?.onPress?.();
  }
}

function press(alert: OpenAlert, button: AlertButton): void {
  alert.close();
  button.onPress?.();
}
