import { createContext, useContext } from 'react';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

export type TooltipKey = 'bottomTabBarTooltip' | 'notificationIconTooltip';

/** What the tooltip over the bottom tabs shows. */
export interface TooltipOptions {
  title?: string;
  text?: string;
  /** "sparkle" or a Material Design Icons glyph. */
  iconName?: string;
  closeButtonVariant?: 'X' | 'ok';
  /** The tab the arrow points at; "Resources" when absent. */
  bottomTabBarLabel?: string;
  onClickAction?: DataDrivenAction;
  id?: string;
}

interface TooltipContext {
  key: Watched<TooltipKey | undefined>;
  options: Watched<TooltipOptions | undefined>;
}

const Context = createContext<TooltipContext>({
  key: { ...createWatched(undefined), set: () => {} },
  options: { ...createWatched(undefined), set: () => {} },
});

export const TooltipContextProvider = Context.Provider;

/** Called once by the app root. The value never changes: readers watch the key and the options. */
export function useTooltipContextProviderValue(): TooltipContext {
  return useOnce(() => ({
    key: createWatched<TooltipKey | undefined>(undefined),
    options: createWatched<TooltipOptions | undefined>(undefined),
  }));
}

export function useTooltipContext() {
  const { key, options } = useContext(Context);
  return {
    visibleTooltipKey: useWatched(key),
    setVisibleTooltipKey: (next?: TooltipKey) => key.set(next),
    tooltipOptions: useWatched(options),
    setTooltipOptions: (next?: TooltipOptions) => options.set(next),
  };
}
