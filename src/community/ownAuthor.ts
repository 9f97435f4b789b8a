import { getQueryData } from '#/base/queries/queryClient';
import type { UserProfileData } from '#/user/userProfile';

import { patientStreamId } from './patientStreamId';

/** The signed-in person as the author of what they have just written. */
export function ownAuthor() {
  const profile: Partial<UserProfileData> = getQueryData<UserProfileData | null>(['userProfile']) ?? {};
  return {
    id: patientStreamId(profile),
    name: nameForOthers(profile).trim(),
    profilePictureUrl: profile.profilePictureSignedImageUrl || undefined,
  };
}

/** The first name and the first letter of the last one. */
export function nameForOthers({ first_name, firstName = '', last_name, lastName = '' }: Partial<UserProfileData>): string {
  return `${first_name ?? firstName} ${(last_name ?? lastName).slice(0, 1)}`;
}
