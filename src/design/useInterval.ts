import { useEffect, useEffectEvent } from 'react';

/** Calls the latest `callback` every `delay` milliseconds; a missing delay pauses it. */
export function useInterval(callback: () => void, delay?: number | null) {
  const tick = useEffectEvent(callback);

  useEffect(() => {
    if (delay == null) return;
    const timer = setInterval(() => tick(), delay);
    return () => clearInterval(timer);
  }, [delay]);
}
