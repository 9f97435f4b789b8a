import { StyleSheet } from 'react-native';

import { ModalBox } from '../modal/ModalBox';
import { LoadingAnimation } from './LoadingAnimation';

/** Covers the whole app while `visible`; the user cannot dismiss it. */
export function LoadingIndicator({ visible }: { visible: boolean }) {
  return (
    <ModalBox visible={visible} dismissable={false} contentContainerStyle={styles.content}>
      <LoadingAnimation />
    </ModalBox>
  );
}

// The kit would draw a card's shadow around it.
const styles = StyleSheet.create({ content: { alignItems: 'center', elevation: 0 } });
