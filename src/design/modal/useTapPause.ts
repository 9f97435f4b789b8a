import { useLayoutEffect } from 'react';

import { pauseTaps } from '#/platform/tapPause';

/** Nothing takes a press in the first moment after something has come, nor after it has gone. */
export function useTapPause(isShown: boolean): void {
  useLayoutEffect(() => {
    if (!isShown) return;
    pauseTaps();
    return pauseTaps;
  }, [isShown]);
}
