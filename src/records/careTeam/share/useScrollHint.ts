import { useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';

import { useIsMotionReduced } from '#/design/motion';

const PAUSE_MS = 500;
/** Fewer fit on every screen. */
const LONG_ROW = 3;

/** For a row that may be longer than the screen: shows once that it goes on, by moving to its end and back. */
export function useScrollHint(count: number, hasSelection: boolean, scrollToEndOnly: boolean) {
  const row = useRef<ScrollView>(null);
  const hasHinted = useRef(false);
  const isMotionReduced = useIsMotionReduced();

  useEffect(() => {
    if (hasHinted.current || count < LONG_ROW || hasSelection) return;
    hasHinted.current = true;
    if (isMotionReduced && !scrollToEndOnly) return;
    const toEnd = setTimeout(() => row.current?.scrollToEnd({ animated: !isMotionReduced }), PAUSE_MS);
    const toStart = scrollToEndOnly ? undefined : setTimeout(() => row.current?.scrollTo({ x: 0 }), 2 * PAUSE_MS);
    return () => {
      clearTimeout(toEnd);
      clearTimeout(toStart);
    };
  }, [count, hasSelection, scrollToEndOnly, isMotionReduced]);

  useEffect(() => {
    if (hasSelection) row.current?.scrollTo({ x: 0, animated: false });
  }, [hasSelection]);

  return row;
}
