import { showAlert } from '#/platform/alerts';

export interface DiscardOptions {
  /** Goes back once there is nothing to keep. */
  navigation?: { goBack: () => void };
  alertBody?: string;
  onPressCancel?: () => void;
  onPressOk?: () => void;
  onNothingToDiscard?: () => void;
}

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
