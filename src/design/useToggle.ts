import { useState } from 'react';

/** The toggle flips the value, or sets it to the value it is called with. */
export function useToggle(initial = false): [boolean, (next?: boolean | null) => void] {
  const [value, setValue] = useState(initial);
  return [value, (next) => setValue((current) => next ?? !current)];
}
