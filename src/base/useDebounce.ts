import { useEffect, useState } from 'react';

const DEFAULT_DELAY_MS = 750;

/** `debounced` follows the value once that has stayed the same for the whole delay. */
export function useDebounce<Value>(value: Value, delay = DEFAULT_DELAY_MS) {
  const [debounced, setDebounced] = useState(value);

  useEffect(() => {
    const timer = setTimeout(() => setDebounced(value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);

  return { debounced, isDebouncing: value !== debounced, forceUpdate: setDebounced };
}
