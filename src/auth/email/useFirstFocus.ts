import { useFocusEffect } from '@react-navigation/native';
import { useRef } from 'react';

/** Runs something at the first focus of the calling screen only. */
export function useFirstFocus(run: () => void): void {
  const hasRun = useRef(false);
  useFocusEffect(() => {
    if (hasRun.current) return;
    hasRun.current = true;
    run();
  });
}
