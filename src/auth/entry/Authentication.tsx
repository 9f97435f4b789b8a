/*
 * Renders the entry screen in one of three states, policy, sign-in or registration, and switches
 * between them in place, without navigating. Once both feature flags have loaded, the policy state
 * gets a footer and the other two get the buttons for signing in or registering. A social button
 * stores a pending auth method and may then ask for consent. The consent hook reads that method
 * back, opens the hosted page on agreement, and withdraws the question when the method is cleared
 * or the app starts loading. So the method has to be stored before consent is asked for.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { logAnalyticsEvent, logAnalyticsInfoEvent, logEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { isSupportedSocialLoginProvider } from '#/auth/identity/cognito';
import { inAppBrowserService } from '#/auth/identity/inAppBrowserService';
import { EMAIL_CODE_LOGIN_ENABLED, SOCIAL_REGISTRATION_ENABLED } from '#/base/flags/flagKeys';
import { useBooleanFeatureFlag } from '#/base/flags/useFeatureFlag';
import {
  getPendingRegistrationMethodFromSupportedSocialLoginProvider,
  updatePendingAuthMethod,
  updatePendingRegistrationMethod,
  usePendingAuthMethod,
} from '#/base/session/pendingMethods';
import { useAppLoading } from '#/design/feedback/appLoading';
import { ErrorModal, useErrorModal } from '#/design/feedback/ErrorModal';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { StandardPage } from '#/design/page/StandardPage';
import { BodyLarge, HeadlineSmall } from '#/design/typography';
import { logLegacyNavigationEvent } from '#/navigation/navigationEvents';
import { useAppRoute } from '#/navigation/useAppRoute';
import { CachedImage } from '#/platform/imageView';

import logo from '../../img/logo.png';
import { AuthenticationButtons } from './AuthenticationButtons';
import type { InterfaceType } from './interfaceType';
import { openHostedPage } from './openHostedPage';
import { PolicyFooter } from './PolicyFooter';
import { PrivacyModal } from './PrivacyModal';
import { SocialAuthDebugToolsButton } from './SocialAuthDebugToolsButton';

const COMPONENT_NAMES: Record<InterfaceType, string> = {
  registration: 'CreateAccount',
  'sign-in': 'Login',
  policy: 'Policy',
};

/** The app's front door: the welcome of a new device, the ways to sign in, and the ways to register. */
export function Authentication() {
  const { interfaceType: initialInterfaceType } = useAppRoute<{ interfaceType?: InterfaceType }>().params;
  // The route parameter only seeds this state: without one the screen starts as the welcome, and a
  // later change of the parameter does not move a screen that is already mounted.
  const [interfaceType, setInterfaceType] = useState<InterfaceType>(initialInterfaceType || 'policy');
  const socialRegistration = useBooleanFeatureFlag(SOCIAL_REGISTRATION_ENABLED, true);
  const emailCode = useBooleanFeatureFlag(EMAIL_CODE_LOGIN_ENABLED, false);
  const consent = useConsent();
  const errorModal = useErrorModal();

  const analytics = { featureName: 'Authentication', componentName: COMPONENT_NAMES[interfaceType], trackVisibility: false };
  useViewEvents(interfaceType, analytics);
  useEffect(() => {
    void inAppBrowserService.warmup();
  }, []);

  // Without this wait the buttons could first appear by the default flag values and then change,
  // for example from the password way to the code way. The return stands below the hooks because
  // React needs the same hooks in the same order on each render.
  if (socialRegistration.loading || emailCode.loading) {
    return (
      <StandardPage testID="Authentication" disableScroll>
        <DefaultLoading />
      </StandardPage>
    );
  }

  function switchToSignIn() {
    logAnalyticsInfoEvent(analytics, 'Click', { button_name: 'Sign In', onboarding: true });
    setInterfaceType('sign-in');
  }

  // The key on the buttons makes sign-in and registration separate instances, so a switch between
  // them starts with fresh ones. The consent modal stays mounted in all three states and is shown
  // or hidden by its isVisible prop.
  return (
    <StandardPage
      testID="Authentication"
      disableScrollBounce
      analyticsInfo={analytics}
      contentContainerStyle={styles.page}
      footerComponent={interfaceType === 'policy' ? <PolicyFooter onSignIn={switchToSignIn} /> : null}
    >
      <ErrorModal {...errorModal} />
      <PrivacyModal isVisible={consent.isNeeded} onAgree={consent.give} onDismiss={consent.refuse} />
      <CachedImage source={logo} contentFit="contain" alt="Zorvane" style={styles.logo} />
      <ContentUnderLogo interfaceType={interfaceType} />
      <SocialAuthDebugToolsButton />
      {interfaceType === 'policy' ? null : (
        <AuthenticationButtons
          key={interfaceType}
          interfaceType={interfaceType}
          analytics={analytics}
          hasEmailCode={emailCode.flagValue}
          hasSocialRegistration={socialRegistration.flagValue}
          setInterfaceType={setInterfaceType}
          onConsentNeeded={consent.ask}
        />
      )}
    </StandardPage>
  );
}

function ContentUnderLogo({ interfaceType }: { interfaceType: InterfaceType }) {
  if (interfaceType !== 'policy') {
    return (
      <View style={styles.text}>
        <HeadlineSmall style={styles.centred}>Evidence-based.</HeadlineSmall>
        <HeadlineSmall style={styles.centred}>Oncologist-approved.</HeadlineSmall>
      </View>
    );
  }
  return (
    <View style={styles.text}>
      <BodyLarge style={styles.centred} testID="AuthenticationPolicyJoinNetworkText">
        {"You're not alone. Join our network of over 300,000 people taking control of their cancer journey."}
      </BodyLarge>
      <BodyLarge style={styles.centred} testID="AuthenticationPolicyHereToHelpText">
        We’re here to help you every step of the way.
      </BodyLarge>
    </View>
  );
}

/**
 * Consent to an account through another service. The question stays on screen under that service's page and goes when the
 * sign-in has returned, or has ended without one.
 */
function useConsent() {
  const [isAsked, setIsAsked] = useState(false);
  const pendingMethod = usePendingAuthMethod();
  const { appLoading } = useAppLoading();
  // Setting state during render makes React render again at once, before the outdated question can
  // be painted. The check of isAsked ends the loop: after the reset the condition is false.
  if (isAsked && (!pendingMethod || appLoading)) setIsAsked(false);

  return {
    isNeeded: isAsked,
    // Expects a pending method to be stored already. With none, the check above would take the
    // question back on the next render.
    ask() {
      setIsAsked(true);
      logAnalyticsEvent('Authentication-PrivacyModal-View');
      logEvent('user-viewPrivacy');
    },
    give() {
      // The pending method can also be an email one or null, and the hosted page takes a social
      // provider, so anything else ends here. The check also narrows the type for the calls below.
      if (!isSupportedSocialLoginProvider(pendingMethod)) return;
      logEvent('cognito-InitiateSocialRegister', { provider: pendingMethod });
      // Recorded before the hosted page opens, so that the registration method is in place when
      // that page returns. The question is not closed here; it goes when the pending method is
      // cleared or loading begins.
      updatePendingRegistrationMethod(getPendingRegistrationMethodFromSupportedSocialLoginProvider(pendingMethod));
      openHostedPage(pendingMethod);
    },
    refuse() {
      setIsAsked(false);
      // Once the app is loading, a sign-in is already being completed, and its pending method has
      // to survive a late dismissal.
      if (pendingMethod && !appLoading) updatePendingAuthMethod(null);
    },
  };
}

function useViewEvents(interfaceType: InterfaceType, { featureName, componentName }: AnalyticsInfo) {
  // The callback depends on the two strings and not on the analytics object, which is new on each
  // render and would log a view every time. It runs on focus, and again when the state of a
  // focused screen changes.
  useFocusEffect(
    useCallback(() => {
      logLegacyNavigationEvent(interfaceType === 'registration' ? 'CreateAccount' : 'LoginRoot');
      logAnalyticsInfoEvent({ featureName, componentName }, 'View');
    }, [interfaceType, featureName, componentName]),
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', gap: 24 },
  logo: { width: '70%', height: 50, alignSelf: 'center' },
  text: { gap: 16 },
  centred: { textAlign: 'center' },
});
