import { CommonActions } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { getScaledSize } from '#/design/tokens/spacing';
import {
  useLongitudinalJourneyProgress,
  useLongitudinalJourneyRestartOnFocusEffect,
} from '#/journeys/longitudinal/useLongitudinalJourney';
import { ProgressCircle } from '#/journeys/progressRing/ProgressCircle';
import { navigationService } from '#/navigation/navigationService';
import { useUserProfile } from '#/user/useUserProfile';

import { ProfilePicture } from './ProfilePicture';

/** Grows with the picture in it. */
const RING_SIZE = 32;

/** The way to the profile, at the left of every tab's header. */
export function ProfileIcon() {
  const { profilePictureSignedImageUrl } = useUserProfile();
  const progress = useLongitudinalJourneyProgress() ?? 0;
  useLongitudinalJourneyRestartOnFocusEffect();

  function openProfile() {
    logAnalyticsEvent('Click', { feature_name: 'Profile', component_name: 'ProfileIcon' });
    void navigationService.dispatchWithAction(CommonActions.navigate('Profile'));
  }

  return (
    <Pressable
      testID="ProfileIcon"
      accessibilityRole="button"
      accessibilityLabel="Profile"
      onPress={openProfile}
      style={[styles.touchArea, styles.centred]}
    >
      <ProgressCircle size={RING_SIZE * getScaledSize()} percentage={progress} animated={progress !== 100} />
      <View style={[StyleSheet.absoluteFill, styles.centred]}>
        <ProfilePicture iconSize={24} useProfileIconDefault profilePictureSignedImageUrl={profilePictureSignedImageUrl} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // Puts the ring in line with what stands on the page below.
  touchArea: { minWidth: 48, minHeight: 48, marginLeft: 12 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
