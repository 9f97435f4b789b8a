/*
 * Shows the picture at one address in a full-screen modal on black. It keeps no state: the caller
 * owns isOpen, and the close button, the system's back request and the picture itself all report
 * through onClose. A picture that fails reports through onError instead.
 */
import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { LegacyLoading } from '#/design/feedback/LoadingPage';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useCover } from '#/design/modal/useCover';
import { useIsMotionReduced } from '#/design/motion';
import { COLORS } from '#/design/tokens/colors';
import { ZoomablePicture } from '#/platform/zoomablePicture';

interface Props {
  address: string;
  isOpen: boolean;
  onClose: () => void;
  onError: () => void;
}

/** A photo as large as the screen. */
export function PhotoViewer({ address, isOpen, onClose, onError }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  useCover(isOpen, onClose);
  // Someone who has asked for less motion gets the viewer without a fade.
  const animationType = useIsMotionReduced() ? 'none' : 'fade';
  // The modal reaches under the status and navigation bars, so the insets come back as padding.
  // That padding doesn't move the close button, which is placed absolutely and needs top for
  // itself.
  return (
    <Modal
      visible={isOpen}
      onRequestClose={onClose}
      animationType={animationType}
      statusBarTranslucent
      navigationBarTranslucent
      aria-label="Photo"
    >
      <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]} testID="PhotoViewer">
        <ZoomablePicture address={address} alt="Photo" onClose={onClose} onError={onError} loading={<LegacyLoading />} />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close"
          hitSlop={8}
          testID="PhotoViewerCloseButton"
          onPress={onClose}
          style={[styles.close, { top }]}
        >
          <MaterialCommunityIcon name="close" size={30} color={COLORS.WHITE} />
        </Pressable>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.BLACK },
  close: { position: 'absolute', left: 0, padding: 12 },
});
