import { useEffect, useEffectEvent } from 'react';

import { onBackKey } from '#/platform/backKey';

import { useTapPause } from './useTapPause';

/** For one of the framework's own modals: what `Cover` does for all else. In browsers the back button doesn't know them. */
export function useCover(isShown: boolean, onRequestClose?: () => void): void {
  useTapPause(isShown);
  const close = useEffectEvent(() => {
    onRequestClose?.();
    return true;
  });
  useEffect(() => (isShown ? onBackKey(() => close()) : undefined), [isShown]);
}
