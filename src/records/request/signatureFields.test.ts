import { localEvents } from '#/platform/localEvents';

import type { InstitutionRecord } from '../selectedInstitutions';
import { getSignatureFields, summarizeInstitutions } from './signatureFields';

const basicInfo = { firstName: 'ann ', lastName: 'mcKay', maidenOrOtherName: '', birthDate: '02/03/1949', ssn: '7391' };
const named = (name: string, more?: Partial<InstitutionRecord>): InstitutionRecord => ({
  number: name,
  entityType: 'institution',
  name,
  ...more,
});
const main = { address_purpose: 'LOCATION', address_1: '2 Oak Road', city: 'Boise', state: 'ID', postal_code: '83702' };
const branch = { ...main, address_purpose: 'PRACTICE_LOCATION', address_1: '9 Hill Way', practice_location_id: 5 };

test('fills in the form that is signed', () => {
  const address = { street1: '1 Elm Street', city: 'Toronto', state: 'ON', zip: 'M5V 2T6', country: 'CA' };
  const institutions = [
    named('Nowhere'),
    named('Main', { addresses: [branch, main], basic: { name: 'Main Clinic' }, practiceLocationId: 5 }),
    named('Branch', { addresses: [branch], practiceLocationId: 5 }),
  ];
  const { custom_fields, userUpdate } = getSignatureFields({ basicInfo, address, institutions, account: { email: 'a@b.c' } });

  expect(custom_fields).toMatchObject({
    full_name: 'Ann McKay',
    address: '1 Elm Street, Toronto, ON M5V 2T6, CA',
    email: 'a@b.c',
    email2: 'a@b.c',
    email_internal: 'a@b.c',
    birthday: '02/03/1949',
    ssn: '7391',
    m2_name: 'Main Clinic',
    m2_nameaddress: 'Main Clinic - 2 Oak Road, Boise, ID, 83702, USA',
    m2_record: '',
    m3_nameaddress: 'Branch - 9 Hill Way, Boise, ID, 83702, USA',
  });
  expect(custom_fields).not.toHaveProperty('m1_name');
  expect(localEvents.errors).toHaveLength(1);
  expect(userUpdate).toMatchObject({ street2: '', has_full_birthday: true, medical_institutions: [{ addresses: [] }, {}, {}] });
});

test.each([
  [[], ''],
  [['A'], 'A'],
  [['A', 'B'], 'A and B'],
  [['A', 'B', 'C'], 'A, B, and C'],
])('%j in a sentence', (names, sentence) => {
  expect(summarizeInstitutions(names.map((name) => named(name)))).toBe(sentence);
});
