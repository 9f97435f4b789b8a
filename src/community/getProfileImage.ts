import { buildSettings } from '#/platform/buildSettings';
import type { ImageSource } from '#/platform/imageView/types';
import { getInitials } from '#/records/careTeam/getInitials';
import type { UserProfileData } from '#/user/userProfile';

import defaultPicture from '../img/default-profile-picture.png';

/** The picture of the signed-in person, or of somebody who is known by an address and a name at most. */
export function getProfileImage(user?: Partial<UserProfileData>, uri?: string, name?: string): ImageSource {
  if (user) return { uri: user.profilePictureSignedImageUrl || initialsImage(fullName(user)) };
  if (uri) return { uri };
  return name ? { uri: initialsImage(name) } : defaultPicture;
}

function fullName({ first_name, firstName = '', last_name, lastName = '' }: Partial<UserProfileData>): string {
  return `${first_name ?? firstName} ${last_name ?? lastName}`;
}

function initialsImage(name: string): string {
  // Half of an emoji has no place in an address.
  const initials = getInitials(name).replace(/[\uD800-\uDFFF]/g, '');
  const shown = initials === 'AT' ? 'A' : initials;
  return `${buildSettings.RN_AVATAR_HOST_URL}/images/random_svg/${encodeURIComponent(shown)}.png`;
}
