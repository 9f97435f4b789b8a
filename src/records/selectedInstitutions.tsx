import { createContext, useContext } from 'react';

import { createWatched, useWatched, type Watched } from '#/base/watched';

export interface InstitutionAddress {
  /** "LOCATION" for the main address, "PRACTICE_LOCATION" for a place where the provider practises. */
  address_purpose: string;
  address_1?: string;
  address_2?: string;
  city?: string;
  state?: string;
  postal_code?: string;
  country_code?: string;
  practice_location_id?: string | number;
}

/** A provider or a facility, as the institution search finds it or the user enters it. */
export interface InstitutionRecord {
  /** Absent in one that the user has entered. */
  id?: string | number;
  /** Two records with the same number are the same provider. */
  number: string | number;
  entityType: 'individual' | 'institution';
  basic?: { name?: string };
  name?: string;
  addresses?: InstitutionAddress[];
  address?: string;
  practiceLocationId?: string | number | null;
}

type InstitutionNumber = InstitutionRecord['number'];

/** The providers that a record request names. They live as long as the app, so every screen of the request shares them. */
interface SelectedInstitutions {
  selection: Watched<InstitutionRecord[]>;
  setSelectedInstitutions: (institutions: InstitutionRecord[]) => void;
  /** Puts it first, in place of an earlier entry with its number. Answers whether there was one. */
  addInstitution: (institution: InstitutionRecord) => boolean;
  /** Answers whether it was selected. */
  removeInstitution: (institution: InstitutionRecord | InstitutionNumber) => boolean;
  clearInstitutions: () => void;
}

const SelectedInstitutionsContext = createContext<SelectedInstitutions>({
  selection: createWatched<InstitutionRecord[]>([]),
  setSelectedInstitutions: () => {},
  addInstitution: () => false,
  removeInstitution: () => false,
  clearInstitutions: () => {},
});

export const SelectedInstitutionsContextProvider = SelectedInstitutionsContext.Provider;

const selectedInstitutions = createSelection();

/** For a logout: nobody else has chosen them. */
export const clearSelectedInstitutions = selectedInstitutions.clearInstitutions;

/** Called once by the app root. The value never changes: readers watch the selection. */
export function useSelectedInstitutionsContextProviderValue(): SelectedInstitutions {
  return selectedInstitutions;
}

export function useSelectedInstitutionsContext() {
  const { selection, ...operations } = useContext(SelectedInstitutionsContext);
  return { selectedInstitutions: useWatched(selection), ...operations };
}

function createSelection(): SelectedInstitutions {
  const selection = createWatched<InstitutionRecord[]>([]);
  const isSelected = (number: InstitutionNumber) => selection.get().some((entry) => entry.number === number);
  const without = (number: InstitutionNumber) => selection.get().filter((entry) => entry.number !== number);

  return {
    selection,
    setSelectedInstitutions: selection.set,
    addInstitution: (institution) => {
      const wasSelected = isSelected(institution.number);
      selection.set([institution, ...without(institution.number)]);
      return wasSelected;
    },
    removeInstitution: (institution) => {
      const number = typeof institution === 'object' ? institution.number : institution;
      const wasSelected = isSelected(number);
      if (wasSelected) selection.set(without(number));
      return wasSelected;
    },
    clearInstitutions: () => selection.set([]),
  };
}
