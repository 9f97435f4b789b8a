import { createContext, useContext, type ReactNode } from 'react';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';

export const FAB_HEIGHT = 56;
export const FAB_MARGIN = 16;

interface FabContext {
  focused: Watched<number>;
  focusFAB: () => void;
  unfocusFAB: () => void;
}

function ignore() {}
const Context = createContext<FabContext>({ focused: createWatched(0), focusFAB: ignore, unfocusFAB: ignore });

/** Counts the floating action buttons on screen, so that pages and toasts leave room for them. */
export function FABProvider({ children }: { children: ReactNode }) {
  const value = useOnce(createFabContext);
  return <Context.Provider value={value}>{children}</Context.Provider>;
}

export function useFabContext() {
  const { focused, focusFAB, unfocusFAB } = useContext(Context);
  const fabVisible = useWatched(focused, (count) => count > 0);
  return { fabVisible, focusFAB, unfocusFAB };
}

function createFabContext(): FabContext {
  const focused = createWatched(0);
  return {
    focused,
    focusFAB: () => focused.set(focused.get() + 1),
    unfocusFAB: () => focused.set(Math.max(0, focused.get() - 1)),
  };
}
