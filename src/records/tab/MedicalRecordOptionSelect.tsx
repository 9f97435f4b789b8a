import { StyleSheet, View } from 'react-native';

import { ENABLE_EPIC_MYCHART_AUTHORIZATION } from '#/base/flags/flagKeys';
import { useBooleanFeatureFlag } from '#/base/flags/useFeatureFlag';
import { SectionButton } from '#/design/buttons/SectionButton';
import { LoadingPage } from '#/design/feedback/LoadingPage';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge, TitleMedium } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';

import { useMedicalRecordInitialScreen } from '../useMedicalRecordInitialScreen';

const ANALYTICS = { featureName: 'MedicalRecordOptions', componentName: 'Select', trackVisibility: true };

/** Two ways to connect medical records: our clinical team asks for them, or the person's own account at the hospital. */
export function MedicalRecordOptionSelect() {
  const { flagValue: hasPortals, loading } = useBooleanFeatureFlag(ENABLE_EPIC_MYCHART_AUTHORIZATION);
  const firstScreen = useMedicalRecordInitialScreen();
  if (loading) return <LoadingPage />;

  const portal = hasPortals
    ? 'SmartAuthConfirmConnection'
    : { type: 'navigate', payload: { routeName: 'Institution', params: { flow: 'MyChart' } } };

  return (
    <StandardPage testID="MedicalRecordOptionSelect" standardBackBehavior analyticsInfo={ANALYTICS}>
      <View accessible accessibilityRole="header">
        <TitleMedium>Connect medical records</TitleMedium>
      </View>
      <BodyLarge style={styles.question}>How do you prefer to connect your medical records?</BodyLarge>
      <SectionButton
        label="Authorize Zorvane"
        subtitle="Tell us where to find it and our clinical team will handle the rest"
        testID="AuthorizeZorvaneButton"
        onPress={() => void navigationService.navigateWithAction(firstScreen)}
      />
      <SectionButton
        label="Login to MyChart"
        subtitle="Connect to your provider to share your medical record"
        testID="LoginToMyChartButton"
        onPress={() => void navigationService.navigateWithAction(portal)}
      />
    </StandardPage>
  );
}

const styles = StyleSheet.create({ question: { marginTop: 8 } });
