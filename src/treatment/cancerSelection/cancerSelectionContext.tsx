import { createContext, useContext } from 'react';

import { identityGuard } from '#/base/api/identityEpoch';
import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';

import type { Disease } from '../diseases/diseasesService';

/** What one person has picked. It counts for nobody who signs in after them. */
interface Pick {
  /** Picked, but not saved yet. */
  selectedDisease: Disease | null;
  isSaving: boolean;
  isSamePerson: () => boolean;
}

interface CancerSelection {
  pick: Watched<Pick>;
  setSelectedDisease: (disease: Disease | null) => void;
  setIsSaving: (isSaving: boolean) => void;
}

const NOTHING: Pick = { selectedDisease: null, isSaving: false, isSamePerson: () => true };

const CancerSelectionContext = createContext<CancerSelection>({
  pick: createWatched(NOTHING),
  setSelectedDisease: () => {},
  setIsSaving: () => {},
});

export const CancerSelectionContextProvider = CancerSelectionContext.Provider;

/** Called once by the app root. The value never changes: readers watch the pick. */
export function useCancerSelectionContextProviderValue(): CancerSelection {
  return useOnce(createSelection);
}

/** The cancer type that is picked on one screen and may be saved on another. */
export function useCancerSelectionContext() {
  const { pick, ...setters } = useContext(CancerSelectionContext);
  const { selectedDisease, isSaving } = useWatched(pick, current);
  return { selectedDisease, isSaving, ...setters };
}

function createSelection(): CancerSelection {
  const pick = createWatched(NOTHING);
  const change = (changes: Partial<Pick>) =>
    pick.set({ ...current(pick.get()), ...changes, isSamePerson: identityGuard() });
  return {
    pick,
    setSelectedDisease: (selectedDisease) => change({ selectedDisease }),
    setIsSaving: (isSaving) => change({ isSaving }),
  };
}

function current(pick: Pick): Pick {
  return pick.isSamePerson() ? pick : NOTHING;
}
