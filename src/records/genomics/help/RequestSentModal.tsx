import type { ReactNode } from 'react';
import { Image, StyleSheet } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { ModalBox } from '#/design/modal/ModalBox';
import { SPACING } from '#/design/tokens/spacing';

import genomicImage from '../../../img/icon-genomicCta.png';

interface Props {
  visible: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** Confirms a request to our people. */
export function RequestSentModal({ visible, onClose, children }: Props) {
  return (
    <ModalBox visible={visible} onBackKey={onClose} contentContainerStyle={styles.content} testID="RequestSentModal">
      <Image source={genomicImage} />
      {children}
      <PrimaryButton fullWidth onPress={onClose} testID="RequestSentOkayButton">
        Okay
      </PrimaryButton>
    </ModalBox>
  );
}

const styles = StyleSheet.create({ content: { alignItems: 'center', gap: SPACING.SMALL } });
