import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { ModalBox } from '#/design/modal/ModalBox';

interface Props {
  isVisible: boolean;
  onClose: () => void;
  children: ReactNode;
  testID: string;
}

/** A question about a medication, over its page. A press beside it closes it. */
export function MedicationModal({ isVisible, onClose, children, testID }: Props) {
  return (
    <ModalBox
      visible={isVisible}
      onBackKey={onClose}
      onDismiss={onClose}
      style={styles.box}
      contentContainerStyle={styles.content}
      testID={testID}
    >
      {children}
    </ModalBox>
  );
}

const styles = StyleSheet.create({
  box: { margin: 30 },
  content: { alignItems: 'center', paddingVertical: 35, paddingHorizontal: 15 },
});
