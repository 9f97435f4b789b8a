/** What routes are opened with for a picture, where they need something to show. */
export const sampleParameters: Record<string, Record<string, unknown> | undefined> = {
  EmailCodeInputPage: { email: 'patient@example.com' },
  ForgotPasswordSuccessInterstitial: { email: 'patient@example.com' },
  GenericInterstitialModal: { titleText: 'A title', bodyText: 'A line that explains.', buttonText: 'Continue' },
  LoginRedirectInterstitial: { socialLoginType: 'Google' },
  ResetPassword: { email: 'patient@example.com', resetCode: '123456' },
  UserRoleInfo: { isOnboarding: true },
};

/** Routes that are for people without a session. */
export const signedOutRoutes: ReadonlySet<string> = new Set([
  'AuthenticationPolicy',
  'AuthenticationLogin',
  'AuthenticationRegister',
  'AuthenticationSignout',
  'CreateEmailAccount',
  'EmailCodeAuthentication',
  'EmailCodeInputPage',
  'EmailLogin',
  'ForgotPassword',
  'ForgotPasswordSuccessInterstitial',
  'LoginRedirectInterstitial',
  'ResetPassword',
]);
