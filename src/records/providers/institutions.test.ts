import type { InstitutionRecord } from '../selectedInstitutions';
import { flattenResultsByPracticeLocation, getDisplayAddress } from './institutions';

const main = { address_purpose: 'LOCATION', address_1: '1 Elm Street', city: 'Salem', state: 'OR', postal_code: '97301' };
const practice = (id: number, address_1: string) => ({ address_purpose: 'PRACTICE_LOCATION', practice_location_id: id, address_1 });
const provider = (fields: Partial<InstitutionRecord>): InstitutionRecord => ({ number: 1, entityType: 'individual', ...fields });

test.each<[string, Partial<InstitutionRecord>, unknown]>([
  [
    'a main address and two practices',
    { addresses: [practice(7, 'A'), main, practice(8, 'B')] },
    [
      [null, '1 Elm Street\nSalem, OR 97301'],
      [7, 'A'],
      [8, 'B'],
    ],
  ],
  ['a practice alone', { addresses: [practice(7, 'A')] }, [[7, 'A']]],
  ['no address', {}, [[undefined, '']]],
  ['an address in words', { address: '2 Oak Road', addresses: [main] }, [[undefined, '2 Oak Road']]],
  ['blank words', { address: ' ', addresses: [{ ...main, address_2: 'Floor 2', city: undefined }] }, [[undefined, '1 Elm Street, Floor 2, OR 97301']]],
])('a provider is offered once for each place: %s', (_case, fields, places) => {
  const offered = flattenResultsByPracticeLocation([provider(fields)]);
  expect(offered.map((one) => [one.practiceLocationId, getDisplayAddress(one)])).toEqual(places);
});

test('a practice that the provider has left gives way to the main address', () => {
  expect(getDisplayAddress(provider({ practiceLocationId: 9, addresses: [main, practice(7, 'A')] }))).toMatch(/^1 Elm/);
});
