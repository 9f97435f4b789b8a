import { StyleSheet } from 'react-native';

import { ModalFrame } from '../modal/ModalFrame';
import { LoadingAnimation } from './LoadingAnimation';

/** Covers the whole app while `visible`; the user cannot dismiss it. */
export function LoadingIndicator({ visible }: { visible: boolean }) {
  return (
    <ModalFrame visible={visible} contentContainerStyle={styles.content}>
      <LoadingAnimation />
    </ModalFrame>
  );
}

const styles = StyleSheet.create({ content: { alignItems: 'center' } });
