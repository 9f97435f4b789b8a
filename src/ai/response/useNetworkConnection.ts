import { useEffect, useState } from 'react';

import { isInternetConnectionGood } from '#/base/signals';

const INTERVAL_MS = 1000;

/** Whether the device counts as online: it has to be sure of it. */
export function useNetworkConnection(): boolean {
  const [isOnline, setIsOnline] = useState(true);

  useEffect(() => {
    let isMounted = true;
    async function ask() {
      const isGood = await isInternetConnectionGood();
      if (isMounted) setIsOnline(isGood === true);
    }
    void ask();
    const timer = setInterval(ask, INTERVAL_MS);
    return () => {
      isMounted = false;
      clearInterval(timer);
    };
  }, []);

  return isOnline;
}
