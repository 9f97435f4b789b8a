import type { UserProfileData } from '#/user/userProfile';

/** The fields that people edit, and what the profile calls them. */
export const FORM_TO_PROFILE_KEYS = {
  firstName: 'first_name',
  lastName: 'last_name',
  email: 'email',
  birthDate: 'birth_date',
} as const;

/** What the update of a user calls them. */
export const FORM_TO_COGNITO_KEYS = FORM_TO_PROFILE_KEYS;

export type ProfileField = keyof typeof FORM_TO_PROFILE_KEYS;
export type ProfileForm = Record<ProfileField, string>;

export const PROFILE_FIELDS = ['firstName', 'lastName', 'email', 'birthDate'] as const satisfies ProfileField[];

export function formValuesOf(profile: Partial<UserProfileData>): ProfileForm {
  return {
    firstName: profile.first_name ?? profile.firstName ?? '',
    lastName: profile.last_name ?? profile.lastName ?? '',
    email: profile.email ?? '',
    birthDate: profile.birth_date ?? profile.birthDate ?? '',
  };
}

/** Validation trims every value; an address with a space at its end would be another one to the server. */
export const valueToSave = (field: ProfileField, value: string) => (field === 'email' ? value.trim() : value);
