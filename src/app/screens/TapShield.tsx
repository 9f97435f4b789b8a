import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { DOUBLE_TAP_TIME } from '#/design/doubleTap';
import { alertClosed } from '#/platform/alerts/alertClosed';

/**
 * Around every screen: the second of two quick taps would press, unseen, what the next screen has in the place of the
 * first one's button. So a screen can be touched only when no other screen and no alert has covered it for a moment. In
 * browsers, the keyboard passes over those that are covered.
 */
export function TapShield({ children }: { children: ReactNode }) {
  const [isSeen, setIsSeen] = useState(false);
  const screen = useRef<View>(null);
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (Platform.OS === 'web') Object.assign(screen.current ?? {}, { inert: !isFocused });
  }, [isFocused]);
  useFocusEffect(
    useCallback(() => {
      let timer: ReturnType<typeof setTimeout>;
      function takeNoPress() {
        clearTimeout(timer);
        setIsSeen(false);
        timer = setTimeout(() => setIsSeen(true), DOUBLE_TAP_TIME);
      }
      takeNoPress();
      const stopListening = alertClosed.add(takeNoPress);
      return () => {
        stopListening();
        clearTimeout(timer);
        setIsSeen(false);
      };
    }, []),
  );
  return (
    <View ref={screen} style={styles.screen} pointerEvents={isSeen ? 'auto' : 'none'}>
      {children}
      {/* In browsers, parts inside may ask for touches again, as a tab's header does. */}
      {isSeen || Platform.OS !== 'web' ? null : <View style={StyleSheet.absoluteFill} pointerEvents="auto" />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
