import { showAlert } from '#/platform/alerts';

import { DOUBLE_TAP_TIME } from './doubleTap';

interface DiscardOptions {
  /** Goes back once there is nothing to keep. */
  navigation?: { goBack: () => void };
  alertBody?: string;
  onPressCancel?: () => void;
  onPressOk?: () => void;
  onNothingToDiscard?: () => void;
}

let askedAt = -Infinity;

/** Leaves an edited form; with changes, only after the user has agreed to lose them. */
export function confirmDiscardChanges(
  hasChanges: boolean,
  { navigation, alertBody, onPressCancel, onPressOk, onNothingToDiscard }: DiscardOptions = {},
) {
  if (!hasChanges) {
    onNothingToDiscard?.();
    navigation?.goBack();
    return;
  }

  // The second of two quick taps would open the question once more, over the first.
  const now = performance.now();
  if (now - askedAt < DOUBLE_TAP_TIME) return;
  askedAt = now;

  const discard = () => {
    onPressOk?.();
    navigation?.goBack();
  };
  showAlert({
    title: 'Confirm discard changes',
    message: alertBody || 'Changes you made have not been saved. Discard changes?',
    buttons: [
      { text: 'Cancel', style: 'cancel', onPress: onPressCancel },
      { text: 'OK', onPress: discard },
    ],
    cancelable: false,
  });
}

/** Says why a refused permission is needed and offers the phone's settings. */
export function permissionsNotGrantedAlert(message: string, title: string, goToSettings: () => void) {
  return showAlert({
    title,
    message,
    buttons: [{ text: 'Go to App Settings', onPress: goToSettings }],
    cancelable: false,
  });
}
