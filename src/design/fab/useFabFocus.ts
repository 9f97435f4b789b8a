import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { useFabContext } from '../page/fab';

/** Tells pages and toasts to leave room for a floating button while the calling screen is in front; gives whether it is. */
export function useFabFocus(): boolean {
  const { focusFAB, unfocusFAB } = useFabContext();
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return undefined;
    focusFAB();
    return unfocusFAB;
  }, [isFocused, focusFAB, unfocusFAB]);
  return isFocused;
}
