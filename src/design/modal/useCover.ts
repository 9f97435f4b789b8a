import { useLayoutEffect } from 'react';

import { pauseTaps } from '#/platform/tapPause';

/** For every sheet, box and menu: nothing takes a press in the first moment after it has come, nor after it has gone. */
export function useCover(isShown = true): void {
  useLayoutEffect(() => {
    if (!isShown) return;
    pauseTaps();
    return pauseTaps;
  }, [isShown]);
}
