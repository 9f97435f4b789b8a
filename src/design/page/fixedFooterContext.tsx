import { createContext, useContext, useEffect } from 'react';
import type { LayoutChangeEvent } from 'react-native';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';

interface FixedFooterContext {
  footerHeight: Watched<number>;
  setFooterHeight: (height: number) => void;
}

const Context = createContext<FixedFooterContext>({ footerHeight: createWatched(0), setFooterHeight: () => {} });

export const FixedFooterContextProvider = Context.Provider;

/** Called once by the app root. The value never changes: readers of the height watch it. */
export function useFixedFooterContextProviderValue(): FixedFooterContext {
  return useOnce(() => {
    const footerHeight = createWatched(0);
    return { footerHeight, setFooterHeight: footerHeight.set };
  });
}

export function useFixedFooterContext() {
  const { footerHeight, setFooterHeight } = useContext(Context);
  return { footerHeight: useWatched(footerHeight), setFooterHeight };
}

/** The `onLayout` of a bar at the bottom of the screen: toasts keep clear of it while it is there. */
export function useFooterLayout() {
  const { setFooterHeight } = useContext(Context);
  useEffect(() => () => setFooterHeight(0), [setFooterHeight]);
  return ({ nativeEvent }: LayoutChangeEvent) => setFooterHeight(nativeEvent.layout.height);
}
