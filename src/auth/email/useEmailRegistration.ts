import { useNavigation } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsInfoEvent, logEvent } from '#/analytics/events';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import { renameCognitoAttributes } from '#/auth/authListener';
import { keepCredentials } from '#/auth/biometrics/credentials';
import { userRegisterWithEmail } from '#/auth/identity/cognito';
import { explainIdentityFailure, isKnownFailure, type IdentityFailures } from '#/auth/identityFailures';
import { determineLoginType } from '#/auth/password/determineLoginType';
import { triggerEmailRegistration } from '#/auth/registerUser';
import { updateLastRememberedEmail } from '#/base/session/lastRememberedEmail';
import { updatePendingAuthMethod, updatePendingRegistrationMethod } from '#/base/session/pendingMethods';
import type { CognitoUser } from '#/base/session/types';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { userDataService } from '#/user/userDataService';
import { isUserProfileData } from '#/user/userProfile';

import { splitName } from './formValues';

const FAILURES: IdentityFailures = {
  InternalErrorException: {
    text: 'An error occurred with our authentication server. Please try again.',
    isReported: true,
  },
  NetworkError: { text: 'A network error occurred. Please check your internet connection.', isReported: true },
};

/**
 * Registers with the identity service. The loading overlay stays up after a success: whoever listens to sign-ins makes the
 * account and takes the person on.
 */
export function useEmailRegistration(showError: (message: string) => void) {
  const { navigate } = useNavigation();

  async function registerUserInternal(name: string, email: string, password: string, birthDate: string): Promise<void> {
    await setAppLoadingAsync(true);
    try {
      updatePendingAuthMethod('EmailRegistration');
      updatePendingRegistrationMethod('email');
      updateLastRememberedEmail(email);
      const signedInUser = await userDataService.getCognitoUser(true);
      if (signedInUser?.attributes.email?.toLowerCase() === email) return await continueRegistration(signedInUser);
      const { firstName, lastName } = splitName(name);
      await userRegisterWithEmail(email, password, { birthdate: birthDate, given_name: firstName, family_name: lastName });
      await keepCredentials(email, password);
    } catch (error) {
      await explainFailure(email, error);
      await setAppLoadingAsync(false);
    }
  }

  async function explainFailure(email: string, error: unknown): Promise<void> {
    const name = error instanceof Error ? error.name : undefined;
    if (name === 'UsernameExistsException') {
      logEvent('cognito-UsernameExistsException');
      logFailure(name);
      return navigate('LoginRedirectInterstitial', { email });
    }
    if (belongsToOtherMethod(error)) return redirectToOwnMethod(email, name);
    if (isKnownFailure(FAILURES, name)) logFailure(name);
    const unknownFailure = name ? 'An unknown error occurred!' : 'An unknown error occurred.';
    showError(explainIdentityFailure(FAILURES, name, error) ?? unknownFailure);
  }

  async function redirectToOwnMethod(email: string, name?: string): Promise<void> {
    logEvent('cognito-WrongLoginMethodException');
    logFailure(name, { internal_error: 'WrongLoginMethodException' });
    updatePendingRegistrationMethod(null);
    const socialLoginType = await determineLoginType(email);
    if (socialLoginType) navigate('LoginRedirectInterstitial', { socialLoginType });
    else showError('This email is already in use. Please sign in using the correct social provider method.');
  }

  return registerUserInternal;
}

/** An earlier attempt got as far as the identity service: only what came after it is still to do. */
async function continueRegistration(signedInUser: CognitoUser): Promise<void> {
  trackError('Already had a cognito user on a registration click, triggering navigation');
  const stored = await userDataService.getUserProfile().catch(() => null);
  const profile = { ...stored, ...renameCognitoAttributes(signedInUser.attributes) };
  if (isUserProfileData(profile)) return appLifecycleService.reloadUserAndNavigateFromRegistration(profile);
  await triggerEmailRegistration(signedInUser, performance.now());
}

function belongsToOtherMethod(error: unknown): boolean {
  return (
    error instanceof Error &&
    error.name === 'UserLambdaValidationException' &&
    error.message.includes('PreSignUp failed with error EmailAlreadyInUse')
  );
}

function logFailure(exception?: string, more?: Record<string, string>): void {
  const info = { featureName: 'Registration', componentName: 'CreateAccount', eventData: { auth_type: 'email', exception } };
  logAnalyticsInfoEvent(info, 'Error', more);
}
