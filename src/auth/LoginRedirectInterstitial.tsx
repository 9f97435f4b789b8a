import { useNavigation } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsInfoEvent, logEvent } from '#/analytics/events';
import { EMAIL_CODE_LOGIN_ENABLED } from '#/base/flags/flagKeys';
import { useBooleanFeatureFlag } from '#/base/flags/useFeatureFlag';
import { updatePendingAuthMethod } from '#/base/session/pendingMethods';
import type { SocialLoginProvider } from '#/base/session/types';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { LoadingIndicator } from '#/design/feedback/LoadingIndicator';
import { ConfirmationInterstitial } from '#/design/interstitial/ConfirmationInterstitial';
import { useAppRoute } from '#/navigation/useAppRoute';
import { showAlert } from '#/platform/alerts';

import emailPicture from '../img/email.png';
import appleLogo from '../img/logo-apple.png';
import facebookLogo from '../img/logo-facebook.png';
import googleLogo from '../img/logo-google.png';
import { useBiometrics } from './biometrics/biometrics';
import { confirmProviderName, loginWithSocialProvider } from './identity/cognito';

/** The backend's names of the services that accounts belong to. */
const SERVICES: Record<string, { logo: number; provider: SocialLoginProvider }> = {
  'Apple ID': { logo: appleLogo, provider: 'SignInWithApple' },
  Facebook: { logo: facebookLogo, provider: 'Facebook' },
  Google: { logo: googleLogo, provider: 'Google' },
};

const analyticsFor = (redirectTo: string) => ({
  featureName: 'Authentication',
  componentName: 'AuthRecoveryRedirect',
  eventData: { redirect_to: redirectTo },
});

/** Tells whose address belongs to an account of another way to sign in, and starts that way. */
export function LoginRedirectInterstitial() {
  const { socialLoginType, email } = useAppRoute<{ socialLoginType?: string; email?: string }>().params;
  const { flagValue: hasEmailCode, loading } = useBooleanFeatureFlag(EMAIL_CODE_LOGIN_ENABLED, true);
  if (loading) return <LoadingIndicator visible />;
  return socialLoginType ? <SocialRedirect loginType={socialLoginType} /> : <EmailRedirect email={email} hasEmailCode={hasEmailCode} />;
}

function SocialRedirect({ loginType }: { loginType: string }) {
  const service = Object.hasOwn(SERVICES, loginType) ? SERVICES[loginType] : undefined;

  async function proceed() {
    logEvent('user-socialLoginMismatch');
    logEvent('user-InitiateSocialLogin', { provider: service?.provider });
    const redirectTo = confirmProviderName(service?.provider) ?? 'email';
    logAnalyticsInfoEvent(analyticsFor(redirectTo), 'Click', { button_name: 'continue' });
    try {
      if (!service) throw new Error(`No account can be of the login type ${loginType}.`);
      await setAppLoadingAsync(true);
      updatePendingAuthMethod(service.provider);
      await loginWithSocialProvider(service.provider);
    } catch (error) {
      await setAppLoadingAsync(false);
      trackError(error);
      showAlert({ title: 'Error during social login', message: 'An unknown error occurred. Please try again.' });
    }
  }

  return (
    <ConfirmationInterstitial
      testID="LoginRedirectInterstitial"
      enableBackButton
      headerImage={service?.logo}
      titleText={`Log in with ${loginType}`}
      bodyText={`This account was created using your ${loginType} login. Continue to login with your ${loginType} email and password.`}
      primaryButtonText="Continue"
      primaryButtonOnPress={proceed}
    />
  );
}

function EmailRedirect({ email, hasEmailCode }: { email?: string; hasEmailCode: boolean }) {
  const { navigate } = useNavigation();
  const { availableBiometryType } = useBiometrics();

  function proceed() {
    logAnalyticsInfoEvent(analyticsFor('email'), 'Click', { button_name: 'continue' });
    if (hasEmailCode) return navigate('EmailCodeAuthentication', { interfaceType: 'sign-in' });
    updatePendingAuthMethod('EmailLogin');
    return navigate('EmailLogin', { lastRememberedEmail: email, availableBiometryType });
  }

  return (
    <ConfirmationInterstitial
      enableBackButton
      headerImage={emailPicture}
      titleText="Log in with email"
      bodyText="An account with this email already exists. Continue to login with your email and password."
      primaryButtonText="Continue"
      primaryButtonOnPress={proceed}
    />
  );
}
