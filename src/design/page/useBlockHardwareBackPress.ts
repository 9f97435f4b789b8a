import { useEffect, useState } from 'react';

import { onBackKey } from '#/platform/backKey';

/** While the calling screen is mounted and the flag is on, the device's back key does nothing. */
export function useBlockHardwareBackPress(initiallyBlocked = false) {
  const [isBlocked, setIsBlocked] = useState(initiallyBlocked);
  useEffect(() => onBackKey(() => isBlocked), [isBlocked]);
  return [isBlocked, setIsBlocked] as const;
}
