import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyMedium, TitleLarge } from '#/design/typography';
import { JourneyTrackerForProfile } from '#/journeys/tracker/JourneyTrackerForProfile';
import { navigationStructureService } from '#/navigation/structure/navigationStructureService';
import { useNavigationStructureRouteParams } from '#/navigation/structure/useNavigationStructure';
import { useUserProfile, useUserProfileQuery } from '#/user/useUserProfile';

import { MenuSection } from './MenuSection';
import { PatientStatusChip } from './PatientStatusChip';
import ProfileInternalTools from './ProfileInternalTools';
import { readMenuSections } from './profileMenu';
import { ProfilePicture } from './ProfilePicture';

/** Everything about the person that has no place in the tabs. */
export function Profile() {
  const { dataUpdatedAt } = useUserProfileQuery();
  const menuSections = readMenuSections(useNavigationStructureRouteParams('Profile'));
  useAnalyticsViewEvent('View', { feature_name: 'Profile', component_name: '' });

  // The menu follows what people do, so it is asked for with every new profile. Requests that run already are shared.
  useEffect(() => {
    navigationStructureService.refetchNavigation().catch(trackError);
  }, [dataUpdatedAt]);

  return (
    <StandardPage testID="Profile" standardBackBehavior>
      <AccountHeader />
      <JourneyTrackerForProfile />
      <ProfileInternalTools />
      {menuSections.map((section, index) => (
        <MenuSection key={index} section={section} testID={`MenuSection${index}`} />
      ))}
    </StandardPage>
  );
}

function AccountHeader() {
  const { patient_status, first_name, firstName, profilePictureSignedImageUrl } = useUserProfile();
  const name = first_name || firstName;
  return (
    <View testID="AccountHeader" style={styles.header}>
      <ProfilePicture profilePictureSignedImageUrl={profilePictureSignedImageUrl} />
      <View testID="Details" style={styles.details}>
        <View testID="GreetingName" style={styles.greeting}>
          <BodyMedium>Welcome back,</BodyMedium>
          {name ? <TitleLarge>{`${name}!`}</TitleLarge> : null}
        </View>
        <PatientStatusChip patientStatus={patient_status} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 24 },
  details: { flex: 1, marginLeft: 16 },
  greeting: { marginBottom: 8 },
});
