import { createContext, useContext, useId, useLayoutEffect, type ReactNode } from 'react';

import { createWatched, type Watched } from '#/base/watched';

export interface Layer {
  id: string;
  /** What floats lies below all that opens. What is closing may still be seen. */
  kind: 'floating' | 'open' | 'closing';
  content: ReactNode;
  onBackKey?: () => void;
}

/** What the nearest host draws over its children, from the bottom up. */
export const LayersContext = createContext<Watched<readonly Layer[]>>(createWatched<readonly Layer[]>([]));

/** Hands the content to the host, for as long as the caller is drawn. */
export function useLayer(kind: Layer['kind'], content: ReactNode, onBackKey?: () => void): void {
  const layers = useContext(LayersContext);
  const id = useId();

  useLayoutEffect(() => {
    const layer = { id, kind, content, onBackKey };
    const before = layers.get().find((one) => one.id === id);
    const hasOpened = kind === 'open' && before?.kind !== 'open';
    if (before && !hasOpened) layers.set(layers.get().map((one) => (one === before ? layer : one)));
    else layers.set([...layers.get().filter((one) => one !== before), layer]);
  }, [layers, id, kind, content, onBackKey]);

  useLayoutEffect(() => () => layers.set(layers.get().filter((one) => one.id !== id)), [layers, id]);
}
