import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { Button } from '../buttons/Button';
import { Dialog, Paragraph } from '../kitForms';
import { WhileInFront } from '../page/WhileInFront';
import { useAppErrorMessageContext } from './appErrorMessage';

interface Props {
  errorMessage?: string | null;
  /** Called with an empty text when the dialog is dismissed. */
  setErrorMessage?: (message: string) => void;
  onErrorOk?: () => void;
}

/** Opens while there is a message and its screen is in front. Dismissing it clears the message. */
export function ErrorModal({ errorMessage, setErrorMessage, onErrorOk }: Props) {
  // The text outlives the message: the dialog still shows it while it fades out.
  const [dialog, setDialog] = useState({ message: errorMessage, text: errorMessage, isOpen: !!errorMessage });
  if (dialog.message !== errorMessage) {
    setDialog({ message: errorMessage, text: errorMessage || dialog.text, isOpen: !!errorMessage });
  }

  function dismiss() {
    setDialog({ ...dialog, isOpen: false });
    setErrorMessage?.('');
  }

  function pressOk() {
    onErrorOk?.();
    dismiss();
  }

  return (
    <WhileInFront>
      <Dialog visible={dialog.isOpen} onDismiss={dismiss} style={styles.dialog}>
        <Dialog.Title>Error</Dialog.Title>
        <Dialog.Content>
          <Paragraph>{dialog.text}</Paragraph>
        </Dialog.Content>
        <Dialog.Actions>
          <Button onPress={pressOk}>OK</Button>
        </Dialog.Actions>
      </Dialog>
    </WhileInFront>
  );
}

/** The app-wide error message, for the screens that draw an `ErrorModal`. */
export function useErrorModal() {
  const { appErrorMessage, setAppErrorMessage } = useAppErrorMessageContext();
  return { errorMessage: appErrorMessage, setErrorMessage: setAppErrorMessage };
}

const styles = StyleSheet.create({ dialog: { borderRadius: 10 } });
