import { Alert } from 'react-native';

import { alertClosed } from './alertClosed';
import type { ShowAlert } from './types';

export const showAlert: ShowAlert = ({ title, message, buttons = [{ text: 'OK' }], cancelable = false }) => {
  const closing = buttons.map((button) => ({
    ...button,
    onPress() {
      alertClosed.tell();
      button.onPress?.();
    },
  }));
  Alert.alert(title, message, closing, { cancelable });
};
