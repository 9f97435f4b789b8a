import { createContext, useContext } from 'react';

import { createWatched, useOnce, type Watched } from '#/base/watched';

interface Opening {
  /** Grows with every report. */
  dropDownOpens: number;
  /** Key of the drop-down that opened last; null when a text input took the focus. */
  lastDropDownOpened: string | null;
}

interface SharedDropDownContext {
  opening: Watched<Opening>;
  reportDropDownOpen: (formKey: string | null) => void;
  closeDropdowns: () => void;
}

const NOTHING_OPENED: Opening = { dropDownOpens: 0, lastDropDownOpened: null };
function ignore() {}

const Context = createContext<SharedDropDownContext>({
  opening: createWatched(NOTHING_OPENED),
  reportDropDownOpen: ignore,
  closeDropdowns: ignore,
});

/** Lets a drop-down that opens, or an input that gets the focus, close the other drop-downs. */
export const SharedDropDownContextProvider = Context.Provider;

/** Called once by the app root. The value never changes: drop-downs listen to `opening`. */
export function useSharedDropDownProviderValue(): SharedDropDownContext {
  return useOnce(createSharedDropDown);
}

export function useSharedDropDownContext() {
  return useContext(Context);
}

function createSharedDropDown(): SharedDropDownContext {
  const opening = createWatched(NOTHING_OPENED);
  function reportDropDownOpen(lastDropDownOpened: string | null) {
    opening.set({ dropDownOpens: opening.get().dropDownOpens + 1, lastDropDownOpened });
  }
  return { opening, reportDropDownOpen, closeDropdowns: () => reportDropDownOpen(null) };
}
