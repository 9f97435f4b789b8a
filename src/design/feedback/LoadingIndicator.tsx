import { StyleSheet } from 'react-native';

import { ModalBox } from '../modal/ModalBox';
import { LoadingAnimation } from './LoadingAnimation';

/** Covers the whole app while `visible`; the user cannot dismiss it. */
export function LoadingIndicator({ visible }: { visible: boolean }) {
  return (
    <ModalBox visible={visible} contentContainerStyle={styles.content}>
      <LoadingAnimation />
    </ModalBox>
  );
}

const styles = StyleSheet.create({ content: { alignItems: 'center' } });
