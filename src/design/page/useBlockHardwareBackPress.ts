import { useState } from 'react';

import { useBackKey } from './useBackKey';

/** While the calling screen is mounted and the flag is on, the device's back key does nothing. */
export function useBlockHardwareBackPress(initiallyBlocked = false) {
  const [isBlocked, setIsBlocked] = useState(initiallyBlocked);
  useBackKey(() => isBlocked);
  return [isBlocked, setIsBlocked] as const;
}
