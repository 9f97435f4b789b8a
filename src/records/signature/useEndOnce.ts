import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

/**
 * Gives a function that answers true at its first call: a signing page may report its end twice, or be closed at that
 * moment. Whoever later comes back to it goes on to the page before: there is nothing left to sign.
 */
export function useEndOnce(): () => boolean {
  const hasEnded = useRef(false);
  const wasLeft = useRef(false);
  const isFocused = useIsFocused();
  const { goBack } = useNavigation();

  useEffect(() => {
    if (!isFocused) wasLeft.current = hasEnded.current;
    else if (wasLeft.current) goBack();
  }, [isFocused, goBack]);

  return () => {
    const isFirst = !hasEnded.current;
    hasEnded.current = true;
    return isFirst;
  };
}
