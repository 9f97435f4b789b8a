import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { DOUBLE_TAP_TIME } from '#/design/doubleTap';

/**
 * Around a page whose buttons lie where those of the page before lay: the second of two quick taps would press them
 * unseen. So it can be touched only when it has been in front for a moment.
 */
export function TapShield({ children }: { children: ReactNode }) {
  const [isSeen, setIsSeen] = useState(false);
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => setIsSeen(true), DOUBLE_TAP_TIME);
      return () => {
        clearTimeout(timer);
        setIsSeen(false);
      };
    }, []),
  );
  return (
    <View style={styles.page} pointerEvents={isSeen ? 'auto' : 'none'}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
