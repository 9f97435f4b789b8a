import { Alert } from 'react-native';

import { pauseTaps } from '../tapPause';
import { alertClosed } from './alertClosed';
import type { ShowAlert } from './types';

/** Nobody answers a question within this time, in milliseconds: that was the second of two quick taps. */
const TIME_TO_READ = 500;

export const showAlert: ShowAlert = (alert) => {
  const { title, message, buttons = [{ text: 'OK' }], cancelable = false } = alert;
  const shownAt = performance.now();
  pauseTaps();
  const closing = buttons.map((button) => ({
    ...button,
    onPress() {
      if (performance.now() - shownAt < TIME_TO_READ) return showAlert(alert);
      alertClosed.tell();
      button.onPress?.();
    },
  }));
  Alert.alert(title, message, closing, { cancelable });
};
