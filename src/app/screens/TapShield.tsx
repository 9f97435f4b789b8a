import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { pauseTaps } from '#/platform/tapPause';

/**
 * Around every screen: nothing takes a press in the first moment after it has come to the front. In browsers, the keyboard
 * passes over those that are covered.
 */
export function TapShield({ children }: { children: ReactNode }) {
  const screen = useRef<View>(null);
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (isFocused) pauseTaps();
    if (Platform.OS === 'web') Object.assign(screen.current ?? {}, { inert: !isFocused });
  }, [isFocused]);
  return (
    <View ref={screen} style={styles.screen}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
