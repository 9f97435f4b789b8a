import { COLORS } from '#/design/tokens/colors';
import { CachedImage } from '#/platform/imageView';
import type { UserProfileData } from '#/user/userProfile';

import { getProfileImage } from './getProfileImage';

interface Props {
  /** The signed-in person; others are known by the address of their picture and their name. */
  user?: Partial<UserProfileData>;
  uri?: string;
  name?: string;
  size?: number;
}

/** A person's picture as others see it in the community. */
export default function Avatar({ user, uri, name, size = 40 }: Props) {
  const shape = { width: size, height: size, borderRadius: size > 50 ? 100 : 20 };
  return <CachedImage source={getProfileImage(user, uri, name)} style={[shape, { backgroundColor: COLORS.ZRV_LIGHT_CREAM }]} />;
}
