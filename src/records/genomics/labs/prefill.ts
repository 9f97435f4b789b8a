import type { UserProfileData } from '#/user/userProfile';

import { convertFieldsToCamelCase } from './convertFieldsToCamelCase';
import type { LabBasicInfo } from './labRequest';

/** What the server knows for a form, under its own names. */
export type FormFields = Record<string, unknown>;

/** The server's fields win over the profile. */
export function prefillFromServerFirst(profile: Partial<UserProfileData>, formFields?: FormFields): LabBasicInfo {
  const known = Object.entries(convertFieldsToCamelCase(formFields) ?? {}).filter(([, value]) => value !== null);
  return { ...fromProfile(profile), ...Object.fromEntries(known) };
}

/** The server's fields only fill what the profile lacks. */
export function prefillFromProfileFirst(profile: Partial<UserProfileData>, formFields: FormFields = {}): LabBasicInfo {
  const { firstName, lastName, birthDate } = fromProfile(profile);
  const orField = (value: string, name: string) => value || String(formFields[name] ?? '');
  return {
    firstName: orField(firstName, 'first_name'),
    lastName: orField(lastName, 'last_name'),
    birthDate: orField(birthDate, 'birth_date'),
    phone: '',
  };
}

function fromProfile(profile: Partial<UserProfileData>): LabBasicInfo {
  return {
    firstName: profile.firstName || profile.first_name || '',
    lastName: profile.lastName || profile.last_name || '',
    birthDate: profile.birthDate || profile.birth_date || '',
    phone: '',
  };
}
