import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Modal, Portal } from '#/design/kit';
import { BackKey } from '#/design/page/BackKey';
import { COLORS } from '#/design/tokens/colors';

import { convertCtaDataFromApiToCtaContentProps } from './ApiDrivenCtaContent';
import { CtaContent } from './CtaContent';
import type { CtaContentData } from './ctaContentData';

interface Props {
  modalData: CtaContentData;
  dismissModal: () => void;
}

/** A sheet over the page that only its buttons close. */
export function ApiDrivenCtaModal({ modalData, dismissModal }: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <Portal>
      <BackKey answer={() => true} />
      <Modal
        visible
        dismissable={false}
        theme={BACKDROP}
        style={styles.screen}
        contentContainerStyle={[styles.sheet, { paddingBottom: bottom }]}
        testID="ApiDrivenCtaModal"
      >
        <CtaContent scrollable {...convertCtaDataFromApiToCtaContentProps(modalData, dismissModal, dismissModal)} />
      </Modal>
    </Portal>
  );
}

const BACKDROP = { colors: { backdrop: 'rgba(0, 0, 0, 0.2)' } };

const styles = StyleSheet.create({
  screen: { justifyContent: 'flex-end', marginBottom: 0 },
  sheet: { borderTopLeftRadius: 12, borderTopRightRadius: 12, backgroundColor: COLORS.WHITE },
});
