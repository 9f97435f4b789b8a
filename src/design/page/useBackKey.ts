import { useEffect, useEffectEvent } from 'react';

import { onBackKey } from '#/platform/backKey';

import { useIsInFront } from '../modal/InFront';

/** Answers the device's back key unless something lies over the caller; true means that the press is dealt with. */
export function useBackKey(answer: () => boolean): void {
  const isInFront = useIsInFront();
  const handlePress = useEffectEvent(() => isInFront && answer());
  useEffect(() => onBackKey(() => handlePress()), []);
}
