import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { ModalBox } from '#/design/modal/ModalBox';
import { useAppTheme } from '#/design/theme';

interface Props {
  isVisible: boolean;
  onClose: () => void;
  children: ReactNode;
  testID: string;
}

/** A question about a medication, over its page. A press beside it closes it. */
export function MedicationModal({ isVisible, onClose, children, testID }: Props) {
  const { colors } = useAppTheme();
  return (
    <ModalBox
      visible={isVisible}
      onBackKey={onClose}
      onDismiss={onClose}
      contentContainerStyle={[styles.card, { backgroundColor: colors.background }]}
      testID={testID}
    >
      {children}
    </ModalBox>
  );
}

const styles = StyleSheet.create({
  card: { margin: 30, borderRadius: 10, paddingVertical: 35, paddingHorizontal: 15, alignItems: 'center' },
});
