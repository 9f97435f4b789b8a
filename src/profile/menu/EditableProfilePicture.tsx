import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { readBehind } from '#/base/queries/showChange';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useToast } from '#/design/toast/toastContext';
import { COLORS } from '#/design/tokens/colors';
import { getScaledSize } from '#/design/tokens/spacing';
import { getResizedImageUriAndBase64String } from '#/symptoms/photos/resizedCopies';
import type { PickedImage } from '#/symptoms/photos/photo';
import { PhotoSourceOptionsModal } from '#/symptoms/photos/PhotoSourceOptionsModal';
import type { UserChanges } from '#/user/userProfile';
import { useUserUpdate } from '#/user/useUserProfile';

import { ProfilePicture } from './ProfilePicture';

interface Props {
  iconSize?: number;
  profilePictureSignedImageUrl?: string | null;
}

const EVENT_DATA = { feature_name: 'PersonalInfo', component_name: 'ProfilePicture' };

const PICTURE_SIZE = 150;
const BADGE_SIZE = 40;

/** The profile's picture, which a press changes or removes. */
export function EditableProfilePicture({ iconSize = 80, profilePictureSignedImageUrl: url }: Props) {
  const [isChoosing, setIsChoosing] = useState(false);
  const { picture, choose, remove } = usePictureChange(url);
  const badgeSize = BADGE_SIZE * getScaledSize();

  function press() {
    logAnalyticsEvent('Click', EVENT_DATA);
    setIsChoosing(true);
  }

  return (
    <>
      <Pressable
        testID="EditProfilePicture"
        accessibilityRole="button"
        accessibilityLabel="Change profile picture"
        onPress={press}
        style={({ pressed }) => [{ width: iconSize * getScaledSize() }, pressed && styles.pressed]}
      >
        <ProfilePicture iconSize={iconSize} profilePictureSignedImageUrl={picture} />
        <View style={[styles.badge, { width: badgeSize, height: badgeSize, borderRadius: badgeSize / 2 }]}>
          <MaterialCommunityIcon name="pencil" size={badgeSize / 2} color={COLORS.DARK_GRAY} />
        </View>
      </Pressable>
      <PhotoSourceOptionsModal
        isVisible={isChoosing}
        modalVisibilityChangeCallback={setIsChoosing}
        imageSelectionCallback={(image) => void choose(image)}
        extraSourceOptions={
          picture ? [{ icon: 'delete-outline', label: 'Remove', identifier: 'Delete', callback: () => void remove() }] : []
        }
      />
    </>
  );
}

/** Shows a change at once and until the profile names the new picture; one that fails is taken back. */
function usePictureChange(url: string | null | undefined) {
  // Its address is signed anew each time that the profile is read.
  const address = url?.split('?')[0];
  const [change, setChange] = useState<{ picture: string | null; insteadOf: typeof address }>();
  const { mutateAsync: updateUser } = useUserUpdate();
  const { displayToast } = useToast();

  async function save(profile_picture: NonNullable<UserChanges['profile_picture']> | null) {
    const ownChange = { picture: profile_picture?.uri ?? null, insteadOf: address };
    setChange(ownChange);
    try {
      await updateUser({ profile_picture });
    } catch {
      // The update has reported itself.
      setChange((current) => (current === ownChange ? undefined : current));
      sayFailure();
      return;
    }
    readBehind(['appActions']);
    logAnalyticsEvent('Save', EVENT_DATA);
    displayToast('Your profile picture is updated');
  }

  async function choose(image: PickedImage) {
    try {
      const { imageUri } = await getResizedImageUriAndBase64String(image, PICTURE_SIZE, PICTURE_SIZE, 100);
      await save({ uri: imageUri, mimeType: image.mime });
    } catch (error) {
      trackError(error);
      sayFailure();
    }
  }

  const sayFailure = () => displayToast("Your profile picture couldn't be changed. Please try again.");
  const picture = change && change.insteadOf === address ? change.picture : url;
  return { picture, choose, remove: () => save(null) };
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.7 },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLORS.LIGHTEST_GRAY,
  },
});
