import { useNavigation } from '@react-navigation/native';

import { logAnalyticsEvent } from '#/analytics/events';
import { promptBiometrics } from '#/auth/biometrics/biometrics';
import { keepCredentials, readCredentials } from '#/auth/biometrics/credentials';
import { userLoginWithEmail } from '#/auth/identity/cognito';
import { isKnownFailure } from '#/auth/identityFailures';
import { determineLoginType } from '#/auth/password/determineLoginType';
import { updatePendingAuthMethod } from '#/base/session/pendingMethods';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { showAlert } from '#/platform/alerts';

import { explainSignInFailure, handleError, SIGN_IN_FAILURES } from './signInFailures';

/**
 * Both ways of signing in with a password. The loading overlay stays up after a success: whoever listens to sign-ins takes
 * the person on from there.
 */
export function useEmailLogin(showError: (message: string) => void) {
  const { navigate } = useNavigation();

  async function loginUserWithEmail(email: string, password: string): Promise<void> {
    updatePendingAuthMethod('EmailLogin');
    try {
      const user = await userLoginWithEmail(email, password, 'EmailLogin', { onNewPasswordRequired: askForNewPassword });
      if (user) await keepCredentials(email, password);
    } catch (error) {
      const message = await explainLoginFailure(email, error);
      await setAppLoadingAsync(false);
      if (message) showError(message);
    }
  }

  async function loginUsingBiometrics(): Promise<void> {
    try {
      const { success } = await promptBiometrics();
      const credentials = success ? await readCredentials() : null;
      if (!credentials) return;
      await setAppLoadingAsync(true);
      await loginUserWithEmail(credentials.username, credentials.password);
    } catch (error) {
      await setAppLoadingAsync(false);
      showError(handleError(error));
    }
  }

  function askForNewPassword() {
    void setAppLoadingAsync(false);
    showAlert({
      title: 'New Password Required',
      message: 'A new password is needed for this email. Please proceed to reset your password.',
      buttons: [{ text: 'Ok', onPress: () => navigate('ForgotPassword') }],
    });
  }

  /** Nothing to say when the person is sent to the service that their account belongs to. */
  async function explainLoginFailure(email: string, error: unknown): Promise<string | undefined> {
    const name = error instanceof Error ? error.name : undefined;
    const message = explainSignInFailure(name, error);
    if (isKnownFailure(SIGN_IN_FAILURES, name)) {
      logAnalyticsEvent('Authentication-Login-Error', { auth_type: 'email', post_registration: true, exception: name });
    }
    const socialLoginType = name === 'UserNotFoundException' ? await determineLoginType(email) : undefined;
    if (!socialLoginType) return message;
    navigate('LoginRedirectInterstitial', { socialLoginType });
    return undefined;
  }

  return { loginUserWithEmail, loginUsingBiometrics };
}
