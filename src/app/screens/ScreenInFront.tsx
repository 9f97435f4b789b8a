import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { InFront } from '#/design/modal/InFront';

/** Around a screen that others lie over, or beside. */
export function ScreenInFront({ children }: { children: ReactNode }) {
  return (
    <InFront isInFront={useIsFocused()} style={styles.screen}>
      {children}
    </InFront>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
