import type { ReactNode } from 'react';

import { useLayer } from './layers';

/** Around what floats over the pages, such as a button, below all that opens. It stands outside the contexts of the screen. */
export function Floating({ children }: { children: ReactNode }) {
  useLayer('floating', children);
  return null;
}
