/*
 * Opens single onboarding screens without going through registration, and empties what onboarding
 * has stored on the device. The two parts share no state: clearing acts on the "onboarding-data"
 * store, while the page buttons only navigate, with a param that the tester can switch.
 */
import { CommonActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { mmkvService } from '#/base/storage/mmkvService';
import { MaterialIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import type { RootRouteName } from '#/navigation/routeTypes';

import { ButtonWithDescription } from '../ButtonWithDescription';
import { InternalPage } from '../InternalPage';
import { InternalToolsSection } from '../InternalToolsSection';
import { InternalToolsSwitch } from '../InternalToolsSwitch';

/**
 * `route` has to be a known root route, so a misspelt name fails type checking.
 */
interface Page {
  route: RootRouteName;
  /** Whether it is told that the user is still new. */
  takesIsOnboarding?: boolean;
}

/**
 * The keys are the button texts. The routes must differ from each other as well, because they
 * serve as React keys.
 */
const PAGES: Record<string, Page> = {
  'User Role Info': { route: 'UserRoleInfo', takesIsOnboarding: true },
  'Does Caregiver Know Patient Diagnosis': { route: 'DoesCaregiverKnowPatientDiagnosis', takesIsOnboarding: true },
  'Patient Status': { route: 'PatientStatus', takesIsOnboarding: true },
  'Initial Diagnosis Date': { route: 'InitialDiagnosisDate', takesIsOnboarding: true },
  'Personalization Loader': { route: 'PersonalizationLoader' },
  'Post Registration Welcome': { route: 'PostRegistrationWelcome' },
  'Interested in Features': { route: 'InterestedInFeatures' },
};

/** Route "OnboardingInternalTools": the screens of the first minutes, in any order. */
export function OnboardingInternalTools() {
  return (
    <InternalPage testID="OnboardingInternalTools" navBarTitle="Onboarding Internal Tools">
      <InternalToolsSection sectionTitle="Onboarding screens" defaultOpen>
        <ClearOnboardingContent />
        <OnboardingPages />
      </InternalToolsSection>
    </InternalPage>
  );
}

function ClearOnboardingContent() {
  // The store is read once, when the component mounts, and the function form keeps later renders
  // from reading it again. After that only `clear` changes the icon, so content stored while the
  // screen stays mounted does not show.
  const [isEmpty, setIsEmpty] = useState(() => mmkvService.getAllKeys('onboarding-data').length === 0);
  const clear = () => {
    mmkvService.clearAll('onboarding-data');
    setIsEmpty(true);
  };
  return (
    <View style={styles.row}>
      <View style={styles.button}>
        <ButtonWithDescription buttonText="Clear Onboarding Content" onPress={clear} />
      </View>
      <View accessible accessibilityRole="image" accessibilityLabel={isEmpty ? 'Nothing is kept' : 'Content is kept'}>
        {isEmpty ? (
          <MaterialIcon name="check" size={32} color={COLORS.ZRV_LIGHT_BLUE} />
        ) : (
          <MaterialIcon name="cached" size={32} color={COLORS.DARK_RED} />
        )}
      </View>
    </View>
  );
}

/**
 * With the switch on, "Patient Status" opens with `{ isOnboarding: true }`, and with it off the
 * page gets `false` rather than no param. Pages without `takesIsOnboarding`, such as the loader,
 * get no params in either case.
 */
function OnboardingPages() {
  const { dispatch } = useNavigation();
  const [isOnboarding, setIsOnboarding] = useState(true);
  return (
    <>
      <InternalToolsSwitch label="isOnboarding nav param" value={isOnboarding} onChange={setIsOnboarding} />
      {Object.entries(PAGES).map(([buttonText, { route, takesIsOnboarding }]) => (
        <ButtonWithDescription
          key={route}
          buttonText={buttonText}
          onPress={() => dispatch(CommonActions.navigate(route, takesIsOnboarding ? { isOnboarding } : undefined))}
        />
      ))}
    </>
  );
}

/**
 * `flex: 1` lets the button take the width that the icon beside it leaves free.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  button: { flex: 1 },
});
