import { createContext, useContext } from 'react';

import { createWatched, useOnce, useWatched, type Watched } from '../watched';

type FixedFooterContext = { footerHeight: Watched<number>; setFooterHeight: (height: number) => void };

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

/** For those who publish a height and don't want to be redrawn by it. */
export function useSetFooterHeight() {
  return useContext(Context).setFooterHeight;
}
