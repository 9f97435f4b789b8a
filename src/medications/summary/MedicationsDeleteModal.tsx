/*
 * Asks for confirmation before something is deleted. The parent holds the visibility and does the
 * deleting; this only reports a yes and hides itself.
 */
import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge, TitleLarge } from '#/design/typography';

import { MedicationModal } from '../MedicationModal';

interface Props {
  isVisible: boolean;
  /**
   * Called here with false alone; opening is up to the parent.
   */
  setVisible: (isVisible: boolean) => void;
  /** Told true when the person is sure. */
  onSubmit: (isSure: boolean) => void;
}

export function MedicationsDeleteModal({ isVisible, setVisible, onSubmit }: Props) {
  // Cancelling, or closing the modal in another way, only hides it: onSubmit is not called with
  // false, so a caller can't wait for a no.
  const close = () => setVisible(false);

  // The answer isn't awaited, so the modal closes at once while the deletion may still be running.
  function submit() {
    onSubmit(true);
    close();
  }

  return (
    <MedicationModal isVisible={isVisible} onClose={close} testID="MedicationsDeleteModal">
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
    </MedicationModal>
  );
}

/**
 * An icon of 34 with 8 of padding above and below makes the badge about 50 high; a radius of 34 is
 * more than half of that, so its corners are fully round.
 */
const styles = StyleSheet.create({
  badge: { borderRadius: 34, padding: 8, backgroundColor: '#FFBFC4', marginBottom: 16 },
  centred: { textAlign: 'center' },
  text: { marginVertical: 16 },
  cancel: { marginTop: 15 },
});
