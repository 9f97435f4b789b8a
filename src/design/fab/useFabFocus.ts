import { useEffect } from 'react';

import { useFabContext } from '../page/fab';

/** Tells pages and toasts to leave room for a floating button, for as long as the calling component is drawn. */
export function useFabFocus(): void {
  const { focusFAB, unfocusFAB } = useFabContext();
  useEffect(() => {
    focusFAB();
    return unfocusFAB;
  }, [focusFAB, unfocusFAB]);
}
