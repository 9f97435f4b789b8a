import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';

import {
  type InstitutionRecord,
  SelectedInstitutionsContextProvider,
  useSelectedInstitutionsContext,
  useSelectedInstitutionsContextProviderValue,
} from './selectedInstitutions';

function Root({ children }: PropsWithChildren) {
  const value = useSelectedInstitutionsContextProviderValue();
  return <SelectedInstitutionsContextProvider value={value}>{children}</SelectedInstitutionsContextProvider>;
}

const institution = (number: number, name = 'Clinic'): InstitutionRecord => ({
  number,
  name,
  entityType: 'institution',
});

test('the newest choice comes first, and one number stands for one provider', () => {
  const { result } = renderHook(useSelectedInstitutionsContext, { wrapper: Root });
  const numbers = () => result.current.selectedInstitutions.map(({ number }) => number);

  act(() => {
    expect(result.current.addInstitution(institution(1))).toBe(false);
    expect(result.current.addInstitution(institution(2))).toBe(false);
    expect(result.current.addInstitution(institution(1, 'Its other building'))).toBe(true);
  });
  expect(numbers()).toEqual([1, 2]);
  expect(result.current.selectedInstitutions[0]?.name).toBe('Its other building');

  act(() => {
    expect(result.current.removeInstitution(institution(2))).toBe(true);
    expect(result.current.removeInstitution(2)).toBe(false);
  });
  expect(numbers()).toEqual([1]);
  act(() => result.current.clearInstitutions());
  expect(numbers()).toEqual([]);
});
