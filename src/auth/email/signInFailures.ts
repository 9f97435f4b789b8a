import { trackError } from '#/analytics/errors';
import { explainIdentityFailure, type IdentityFailures } from '#/auth/identityFailures';

const WRONG_CREDENTIALS = 'Incorrect email or password. Check spelling and try again.';
const SERVER_FAILED = 'An error occurred with our login server. Please try again.';

export const SIGN_IN_FAILURES: IdentityFailures = {
  InternalErrorException: { text: SERVER_FAILED, isReported: true },
  NotAuthorizedException: { text: WRONG_CREDENTIALS },
  InvalidParameterException: { text: WRONG_CREDENTIALS },
  UserNotFoundException: { text: WRONG_CREDENTIALS },
  NetworkError: { text: 'A network error occurred. Please check your internet connection.', isReported: true },
  PasswordResetRequiredException: { text: "You must reset your password. Please reset using 'Forgot Password'." },
};

export const explainSignInFailure = (name: unknown, error: unknown): string =>
  explainIdentityFailure(SIGN_IN_FAILURES, name, error) ?? 'An unknown error occurred.';

/** The words for a sign-in that broke off outside the identity service's own answers. */
export function handleError(error: unknown): string {
  if (typeof error === 'object' && error !== null) return explainSignInFailure(Reflect.get(error, 'code'), error);
  trackError(error);
  return SERVER_FAILED;
}
