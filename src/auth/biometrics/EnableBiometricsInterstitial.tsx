import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { logAnalyticsInfoEvent } from '#/analytics/events';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import type { AppLifecycleOrigin } from '#/app/lifecycle/types';
import { ORIGINS_WITH_OFFER, promptBiometrics, useBiometrics } from '#/auth/biometrics/biometrics';
import { chooseBiometricSignIn, forgetWaitingCredentials } from '#/auth/biometrics/credentials';
import type { AuthType } from '#/base/session/types';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { useAppLoading } from '#/design/feedback/appLoading';
import { BiometricIcon } from '#/design/icons/BiometricIcon';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useFooterLayout } from '#/design/page/fixedFooterContext';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppTheme } from '#/design/theme';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge, HeadlineSmall } from '#/design/typography';
import type { AppActionsPayload } from '#/navigation/actions/dataDrivenAction';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';
import { showAlert } from '#/platform/alerts';
import { linkOpener } from '#/platform/linkOpener';
import type { UserProfileData } from '#/user/userProfile';

interface Params {
  authMethod: AuthType | null;
  from: AppLifecycleOrigin;
  user: UserProfileData;
  appActions: AppActionsPayload | null;
}

class EnableBiometricsUnexpectedOriginError extends Error {
  override name = 'EnableBiometricsUnexpectedOriginError';
}

const analytics = { featureName: 'Authentication', componentName: 'EnableBiometrics', trackVisibility: true };

/** How the phone says that the app may not use its sensor. */
const NOT_ALLOWED = ' Code=-6 ';

/** Offers to sign in with the phone's sensor from now on. It comes between a sign-in and the rest of its routing. */
export function EnableBiometricsInterstitial() {
  const { params } = useAppRoute<Params>();
  const { setAppLoading } = useAppLoading();
  const { setDontShowReminderAgain } = useBiometrics();
  const type = useFirstBiometryType();
  const [dontShowAgain, setDontShowAgain] = useState(false);
  const keepToastsClear = useFooterLayout();

  useEffect(() => setAppLoading(false), [setAppLoading]);

  async function goOn(saveChoice: () => Promise<void> | void) {
    setAppLoading(true);
    try {
      await saveChoice();
      await continueRouting(params);
    } finally {
      setAppLoading(false);
    }
  }

  async function enable() {
    logAnalyticsInfoEvent(analytics, 'Click', { button_name: `use ${type.toLowerCase()}` });
    try {
      const { success } = await promptBiometrics();
      if (success) await goOn(chooseBiometricSignIn);
    } catch (error) {
      explainFailure(error, type);
    }
  }

  function skip() {
    logAnalyticsInfoEvent(analytics, 'Click', { button_name: 'skip for now' });
    forgetWaitingCredentials();
    goOn(() => setDontShowReminderAgain(dontShowAgain)).catch(trackError);
  }

  return (
    <StandardPage testID="EnableBiometricsInterstitial" disableScroll disableAndroidBackButton analyticsInfo={analytics}>
      <ScrollView contentContainerStyle={styles.content}>
        <BiometricIcon />
        <HeadlineSmall style={styles.centred}>Enable {type} to login faster</HeadlineSmall>
        <BodyLarge style={styles.centred}>
          Save your credentials with {type} so you don’t have to enter them next time
        </BodyLarge>
        <DontShowAgain checked={dontShowAgain} onPress={() => setDontShowAgain(!dontShowAgain)} />
      </ScrollView>
      <View style={styles.buttons} onLayout={keepToastsClear}>
        <PrimaryButton fullWidth testID="BioAllowButton" onPress={enable}>
          {`Use ${type}`}
        </PrimaryButton>
        <PrimaryButton fullWidth styleVariant="outlined" testID="BioSkipForNowButton" onPress={skip}>
          Skip for now
        </PrimaryButton>
      </View>
    </StandardPage>
  );
}

/** The texts keep the first type that the phone names. */
function useFirstBiometryType(): string {
  const { availableBiometryType } = useBiometrics();
  const [type, setType] = useState(availableBiometryType);
  if (!type && availableBiometryType) setType(availableBiometryType);
  return type;
}

function DontShowAgain({ checked, onPress }: { checked: boolean; onPress: () => void }) {
  const { colors } = useAppTheme();
  return (
    <Pressable
      testID="BioDontShowAgainCheckbox"
      accessibilityRole="checkbox"
      aria-checked={checked}
      onPress={onPress}
      style={styles.checkbox}
    >
      <MaterialCommunityIcon
        name={checked ? 'checkbox-marked' : 'checkbox-blank-outline'}
        size={24}
        color={colors.primary}
      />
      <BodyLarge>Don&apos;t show me again</BodyLarge>
    </Pressable>
  );
}

async function continueRouting({ authMethod, from, user, appActions }: Partial<Params>): Promise<void> {
  if (authMethod === 'email' && from && ORIGINS_WITH_OFFER.includes(from)) {
    return appLifecycleService.navigateFromBioAuth(user, appActions, from);
  }
  trackError(
    new EnableBiometricsUnexpectedOriginError(`enableBiometrics: Unexpected authMethod/origin ${authMethod}/${from}`),
  );
  await navigationService.resetToHome();
}

function explainFailure(error: unknown, type: string): void {
  if (!String(error).includes(NOT_ALLOWED)) {
    addSentryBreadcrumb({ message: 'Unexpected error when enabling biometrics' });
    trackError(error);
    return;
  }
  showAlert({
    title: `"Zorvane" Would Like to use ${type}`,
    message: `To enable ${type}, go to the Zorvane app settings.`,
    buttons: [
      { text: 'Go to App Settings', onPress: () => linkOpener.openSettings().catch(trackError) },
      { text: 'Cancel', style: 'cancel' },
    ],
  });
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.BASE },
  centred: { textAlign: 'center' },
  checkbox: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: SPACING.TINY },
  buttons: { gap: SPACING.SMALL, paddingVertical: SPACING.BASE },
});
