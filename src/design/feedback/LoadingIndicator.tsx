import { StyleSheet } from 'react-native';

import { Modal, Portal } from '../kit';
import { LoadingAnimation } from './LoadingAnimation';

/** Covers the whole app while `visible`; the user cannot dismiss it. */
export function LoadingIndicator({ visible }: { visible: boolean }) {
  return (
    <Portal>
      <Modal visible={visible} dismissable={false} contentContainerStyle={styles.content}>
        <LoadingAnimation />
      </Modal>
    </Portal>
  );
}

// The kit would draw a card's shadow around it.
const styles = StyleSheet.create({ content: { alignItems: 'center', elevation: 0 } });
