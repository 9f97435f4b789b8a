import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Modal, Portal } from '#/design/kit';
import { BackKey } from '#/design/page/BackKey';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge, TitleLarge } from '#/design/typography';

interface Props {
  isVisible: boolean;
  setVisible: (isVisible: boolean) => void;
  /** Told true when the person is sure. */
  onSubmit: (isSure: boolean) => void;
}

export function MedicationsDeleteModal({ isVisible, setVisible, onSubmit }: Props) {
  const { colors } = useAppTheme();
  const close = () => setVisible(false);

  function submit() {
    onSubmit(true);
    close();
  }

  function answerBackKey() {
    close();
    return true;
  }

  return (
    <Portal>
      {isVisible ? <BackKey answer={answerBackKey} /> : null}
      <Modal
        visible={isVisible}
        onDismiss={close}
        contentContainerStyle={[styles.card, { backgroundColor: colors.background }]}
        testID="MedicationsDeleteModal"
      >
        <View style={styles.badge}>
          <MaterialCommunityIcon name="delete-outline" size={34} color={COLORS.WHITE} />
        </View>
        <View accessible accessibilityRole="header">
          <TitleLarge style={styles.centred}>Are you sure you want to delete?</TitleLarge>
        </View>
        <BodyLarge emphasis="medium" style={[styles.centred, styles.text]}>
          Deleting will permanently remove this medication from both your current and past lists.
        </BodyLarge>
        <PrimaryButton onPress={submit} testID="MedicationsDeleteConfirm">
          Yes, Delete
        </PrimaryButton>
        <PrimaryButton styleVariant="outlined" onPress={close} style={styles.cancel} testID="MedicationsDeleteCancel">
          Cancel
        </PrimaryButton>
      </Modal>
    </Portal>
  );
}

const styles = StyleSheet.create({
  card: { margin: 30, borderRadius: 10, paddingVertical: 35, paddingHorizontal: 15, alignItems: 'center' },
  badge: { borderRadius: 34, padding: 8, backgroundColor: '#FFBFC4', marginBottom: 16 },
  centred: { textAlign: 'center' },
  text: { marginVertical: 16 },
  cancel: { marginTop: 15 },
});
