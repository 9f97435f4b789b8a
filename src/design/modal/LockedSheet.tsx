import { NavigationContainerRefContext } from '@react-navigation/native';
import { useContext, type PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Modal, Portal } from '../kit';
import { BackKey } from '../page/BackKey';
import { COLORS } from '../tokens/colors';

interface Props {
  /** Whether the back key has done its work; without one it does nothing. */
  onBackKey?: () => boolean;
  minHeight?: number;
  testID: string;
}

/** Rises from the bottom edge; only what stands in it closes it. */
export function LockedSheet({ onBackKey = () => true, minHeight, testID, children }: PropsWithChildren<Props>) {
  const { bottom } = useSafeAreaInsets();
  // What is drawn above all screens stands outside the navigation, which links need and ads ask whether they can be seen.
  const navigation = useContext(NavigationContainerRefContext);
  return (
    <Portal>
      <BackKey answer={onBackKey} />
      <Modal
        visible
        dismissable={false}
        theme={BACKDROP}
        style={styles.screen}
        contentContainerStyle={[styles.sheet, { minHeight, paddingBottom: bottom }]}
        testID={testID}
      >
        <NavigationContainerRefContext.Provider value={navigation}>{children}</NavigationContainerRefContext.Provider>
      </Modal>
    </Portal>
  );
}

const BACKDROP = { colors: { backdrop: 'rgba(0, 0, 0, 0.2)' } };

const styles = StyleSheet.create({
  screen: { justifyContent: 'flex-end', marginBottom: 0 },
  sheet: { borderTopLeftRadius: 12, borderTopRightRadius: 12, backgroundColor: COLORS.WHITE },
});
