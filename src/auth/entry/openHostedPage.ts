import { trackError } from '#/analytics/errors';
import { loginWithSocialProvider } from '#/auth/identity/cognito';
import type { SocialLoginProvider } from '#/base/session/types';
import { sayFailure } from '#/design/toast/sayFailure';

/** Begins a sign-in through another service. The listener of sign-ins takes the person on. */
export function openHostedPage(provider: SocialLoginProvider): void {
  loginWithSocialProvider(provider).catch((error) => {
    trackError(error);
    sayFailure();
  });
}
