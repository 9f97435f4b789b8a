import type { AddressRouteParams } from '../address/addressRouteParams';
import type { InstitutionRecord } from '../selectedInstitutions';

/** As many as one request asks for records. */
export const MOST_INSTITUTIONS = 3;

/** Ten digits, for a provider that the search doesn't know. */
export function randomInstitutionNumber(): number {
  return Math.floor(Math.random() * 8_999_999_999 + 1_000_000_000);
}

export function customInstitution(name: string, address: AddressRouteParams): InstitutionRecord {
  const { street1, street2, city, state, zip, country } = address;
  return {
    number: randomInstitutionNumber(),
    entityType: 'individual',
    basic: { name },
    addresses: [
      {
        address_purpose: 'LOCATION',
        address_1: street1,
        address_2: street2,
        city,
        state,
        postal_code: zip,
        country_code: country,
      },
    ],
  };
}
