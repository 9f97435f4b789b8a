import { useEffect, useEffectEvent } from 'react';

/** Calls the latest `callback` once, after `delay` milliseconds; a missing delay holds it back. */
export function useTimeout(callback: () => void, delay: number | null) {
  const run = useEffectEvent(callback);

  useEffect(() => {
    if (delay === null) return;
    const timer = setTimeout(() => run(), delay);
    return () => clearTimeout(timer);
  }, [delay]);
}
