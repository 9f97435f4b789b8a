import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { IconByGoogleFontsKey } from '#/design/icons/IconByKey';
import { getScaledSize } from '#/design/tokens/spacing';
import { CachedImage } from '#/platform/imageView';

import defaultPicture from '../../img/default-profile-picture.png';

interface Props {
  /** The picture's diameter; it grows with the person's text size. */
  iconSize?: number;
  /** Shows a plain glyph to people without a picture. */
  useProfileIconDefault?: boolean;
  profilePictureSignedImageUrl?: string | null;
}

export function ProfilePicture({ iconSize = 80, useProfileIconDefault = false, profilePictureSignedImageUrl: url }: Props) {
  // Signed addresses expire.
  const [failedUrl, setFailedUrl] = useState<string>();
  const picture = url && url !== failedUrl ? url : undefined;
  if (!picture && useProfileIconDefault) return <IconByGoogleFontsKey iconKey="person" iconSize={iconSize} />;

  const size = iconSize * getScaledSize();
  return (
    <CachedImage
      testID="ProfilePicture"
      source={picture ?? defaultPicture}
      onError={() => setFailedUrl(picture)}
      style={[styles.picture, { width: size, height: size, borderRadius: size / 2 }]}
    />
  );
}

const styles = StyleSheet.create({ picture: { backgroundColor: 'white' } });
