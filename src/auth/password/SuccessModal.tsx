import { useState } from 'react';

import { TextButton } from '#/design/buttons/TextButton';
import { Dialog, Paragraph } from '#/design/kitForms';

interface SuccessModalProps {
  /** The dialog shows while there is one. */
  message: string;
  setSuccessMessage: (message: string) => void;
  onPress?: () => void;
}

export function SuccessModal({ message, setSuccessMessage, onPress }: SuccessModalProps) {
  function confirm() {
    setSuccessMessage('');
    onPress?.();
  }

  return (
    <Dialog visible={message !== ''} dismissable={false}>
      <Dialog.Title>Success!</Dialog.Title>
      <Dialog.Content>
        <Paragraph>{message}</Paragraph>
      </Dialog.Content>
      <Dialog.Actions>
        <TextButton onPress={confirm}>OK</TextButton>
      </Dialog.Actions>
    </Dialog>
  );
}

export function useSuccessModal() {
  const [successMessage, setSuccessMessage] = useState('');
  return { successMessage, setSuccessMessage };
}
