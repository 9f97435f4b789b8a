import { trackError } from '#/analytics/errors';
import type { UserProfileData } from '#/user/userProfile';

import type { AddressRouteParams } from '../address/addressRouteParams';
import { getInstitutionName } from '../providers/institutions';
import type { InstitutionAddress, InstitutionRecord } from '../selectedInstitutions';
import type { PatientBasicInfo } from './patientBasicInfo';

/** All that the person has given for the request. */
export interface RecordRequest {
  address?: Partial<AddressRouteParams>;
  basicInfo?: Partial<PatientBasicInfo>;
  account?: { email?: string };
  institutions?: InstitutionRecord[];
}

export interface SignatureFields {
  /** The fields of the form that is signed, by their names there. */
  custom_fields: Record<string, string | undefined>;
  userUpdate: UserUpdate;
}

type UserUpdate = Partial<UserProfileData> & { medical_institutions: object[] };

export function getSignatureFields(request: RecordRequest): SignatureFields {
  const { address, basicInfo, account, institutions = [] } = request;
  const fullName = [basicInfo?.firstName, basicInfo?.lastName].map(capitalize).join(' ').trim();
  return {
    custom_fields: {
      full_name: fullName,
      full_name2: fullName,
      other_name: basicInfo?.maidenOrOtherName,
      ssn: basicInfo?.ssn,
      address: patientAddressLine(address),
      email: account?.email,
      email2: account?.email,
      email_internal: account?.email,
      birthday: basicInfo?.birthDate,
      ...Object.assign({}, ...institutions.map(institutionFields)),
    },
    userUpdate: getUserUpdateParams(request),
  };
}

export function getUserUpdateParams({ address, basicInfo, account, institutions = [] }: RecordRequest): UserUpdate {
  return {
    email: account?.email,
    first_name: basicInfo?.firstName,
    last_name: basicInfo?.lastName,
    middle_name: basicInfo?.maidenOrOtherName,
    ssn: basicInfo?.ssn,
    birth_date: basicInfo?.birthDate,
    has_full_birthday: true,
    country: address?.country,
    city: address?.city,
    state: address?.state,
    street1: address?.street1,
    street2: address?.street2 || '',
    zip: address?.zip,
    medical_institutions: institutions.map(({ basic, name, entityType, addresses = [], number }) => ({
      name: basic?.name ?? name,
      entityType,
      addresses,
      number,
    })),
  };
}

/** The form numbers its providers; one that it can't name and place is left out. */
function institutionFields(institution: InstitutionRecord, index: number): SignatureFields['custom_fields'] {
  const { name, address } = getInfoForInstitution(institution);
  const prefix = `m${index + 1}`;
  if (name && address) {
    return { [`${prefix}_name`]: name, [`${prefix}_nameaddress`]: `${name} - ${address}`, [`${prefix}_record`]: '' };
  }
  trackError(
    'Institution was only partially defined. This will lead to a poorly rendered PDF',
    { institution },
    { reportToAmplitude: false },
  );
  return {};
}

export function getInfoForInstitution(institution: InstitutionRecord): { name: string; address?: string } {
  const address = institution.address || institutionAddressLine(mainAddressOf(institution));
  return { name: getInstitutionName(institution), address };
}

/** Where there is no main address, that of the place that was chosen. */
function mainAddressOf({ addresses = [], practiceLocationId }: InstitutionRecord): InstitutionAddress | undefined {
  const main = addresses.find(({ address_purpose }) => address_purpose === 'LOCATION');
  if (main || practiceLocationId === undefined) return main;
  return addresses.find(
    ({ address_purpose, practice_location_id = null }) =>
      address_purpose === 'PRACTICE_LOCATION' && practice_location_id === practiceLocationId,
  );
}

function institutionAddressLine(address: InstitutionAddress | undefined): string | undefined {
  if (!address) return undefined;
  const { address_1 = '', address_2, city, state, postal_code, country_code } = address;
  const more = [address_2, city, state, postal_code].filter(Boolean);
  return [address_1, ...more, country_code || 'USA'].join(', ');
}

function patientAddressLine({ street1 = '', street2, city, state, zip, country }: Partial<AddressRouteParams> = {}): string {
  const region = [street1, street2, city, state].filter((part, index) => part || index === 0).join(', ');
  return `${region}${zip ? ` ${zip}` : ''}, ${country || 'USA'}`;
}

function capitalize(name = ''): string {
  const trimmed = name.trim();
  return trimmed.charAt(0).toUpperCase() + trimmed.slice(1);
}

/** Their names as they read in a sentence. */
export function summarizeInstitutions(institutions: Partial<InstitutionRecord>[]): string {
  const names = institutions.map(getInstitutionName);
  if (names.length < 3) return names.join(' and ');
  return `${names.slice(0, -1).join(', ')}, and ${names.at(-1)}`;
}
