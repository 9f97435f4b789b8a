import { createContext, useContext, type ReactNode } from 'react';

const SectionsAround = createContext<readonly string[]>([]);

/** Draws a section, but not inside itself: content that names its own section would have no end. */
export function UnlessNested({ section, children }: { section: string; children: ReactNode }) {
  const around = useContext(SectionsAround);
  if (around.includes(section)) return null;
  return <SectionsAround value={[...around, section]}>{children}</SectionsAround>;
}
