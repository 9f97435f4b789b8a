import type { ReactNode } from 'react';

/** Tests of pages press at once. */
export const TapShield = ({ children }: { children: ReactNode }) => children;
