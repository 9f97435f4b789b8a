import { useImperativeHandle, useState, type Ref } from 'react';
import { StyleSheet } from 'react-native';

import { PrimaryButton } from '../buttons/PrimaryButton';
import { SPACING } from '../tokens/spacing';
import { BodyLarge, TitleLarge } from '../typography';
import { ModalBox } from './ModalBox';

export interface ConfirmationModalHandle {
  show(): void;
}

export interface ConfirmationModalProps {
  modalTitle: string;
  modalContent?: string;
  confirmButtonText: string;
  /** Without it there is no cancel button. */
  cancelButtonText?: string;
  onConfirm: () => void;
  onCancel?: () => void;
  onDismiss?: () => void;
  /** Whether a press beside the dialog, or on the back key, closes it. */
  dismissable?: boolean;
  backdropOpacity?: number;
  ref?: Ref<ConfirmationModalHandle>;
}

/** A question over every screen. The caller opens it through its handle; it closes by itself, then calls back. */
export function ConfirmationModal({
  dismissable = false,
  backdropOpacity = 0.6,
  ref,
  ...props
}: ConfirmationModalProps) {
  const [isVisible, setIsVisible] = useState(false);
  useImperativeHandle(ref, () => ({ show: () => setIsVisible(true) }));

  const closeThen = (callBack?: () => void) => () => {
    setIsVisible(false);
    callBack?.();
  };
  const dismiss = closeThen(props.onDismiss);

  return (
    <ModalBox
      visible={isVisible}
      onBackKey={dismissable ? dismiss : undefined}
      onDismiss={dismissable ? dismiss : undefined}
      backdropColor={`rgba(0, 0, 0, ${backdropOpacity})`}
      contentContainerStyle={styles.content}
      testID="ConfirmationModal"
    >
      <TitleLarge style={styles.text}>{props.modalTitle}</TitleLarge>
      {props.modalContent ? <BodyLarge style={styles.text}>{props.modalContent}</BodyLarge> : null}
      <PrimaryButton fullWidth onPress={closeThen(props.onConfirm)} testID="ConfirmationModalConfirm">
        {props.confirmButtonText}
      </PrimaryButton>
      {props.cancelButtonText ? (
        <PrimaryButton
          fullWidth
          styleVariant="outlined"
          onPress={closeThen(props.onCancel)}
          testID="ConfirmationModalCancel"
        >
          {props.cancelButtonText}
        </PrimaryButton>
      ) : null}
    </ModalBox>
  );
}

const styles = StyleSheet.create({
  content: { gap: SPACING.SMALL },
  text: { textAlign: 'center' },
});
