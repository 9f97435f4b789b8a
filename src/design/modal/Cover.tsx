import type { ReactNode } from 'react';

import { useLayer } from './layers';
import { useTapPause } from './useTapPause';

interface Props {
  isOpen?: boolean;
  /** Without it the back key does nothing while this is open, unless the content answers it. */
  onBackKey?: () => void;
  children: ReactNode;
}

/**
 * Around everything that opens over a page: sheets, boxes, menus. Nobody reaches what lies below while it is open. The
 * content stands outside the contexts of the screen.
 */
export function Cover({ isOpen = true, onBackKey, children }: Props) {
  useTapPause(isOpen);
  useLayer(isOpen ? 'open' : 'closing', children, onBackKey);
  return null;
}
