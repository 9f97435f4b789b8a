import { useEffect, useEffectEvent } from 'react';

import { onBackKey } from '#/platform/backKey';

/** Answers the device's back key while it is drawn; true means that the press is dealt with. */
export function BackKey({ answer }: { answer: () => boolean }) {
  const handlePress = useEffectEvent(answer);
  useEffect(() => onBackKey(() => handlePress()), []);
  return null;
}
