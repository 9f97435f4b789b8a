import type { BooleanFeatureFlag } from '#/base/flags/flagKeys';
import { isAuthTypeSocialLogin, type AuthType } from '#/base/session/pendingMethods';

/** What the front door is used for: a new device, a sign-in, or a registration. */
export type InterfaceType = 'policy' | 'sign-in' | 'registration';

const HIDE_FLAGS: Record<'email' | 'Google' | 'Apple' | 'Facebook', { registration: BooleanFeatureFlag; login: BooleanFeatureFlag }> = {
  email: { registration: 'hide-email-registration', login: 'hide-email-login' },
  Google: { registration: 'hide-google-registration', login: 'hide-google-login' },
  Apple: { registration: 'hide-apple-registration', login: 'hide-apple-login' },
  Facebook: { registration: 'hide-facebook-registration', login: 'hide-facebook-login' },
};

/** The flag that hides a way of signing in. */
export function flagForAuthAndInterfaceType(authType: AuthType, interfaceType: InterfaceType): BooleanFeatureFlag {
  const flags = HIDE_FLAGS[isAuthTypeSocialLogin(authType) ? authType : 'email'];
  return interfaceType === 'registration' ? flags.registration : flags.login;
}

/** Whether the way is hidden unless its flag says otherwise. */
export function isInherentlyHidden(authType: AuthType, interfaceType: InterfaceType): boolean {
  return interfaceType === 'registration' && (authType === 'Apple' || authType === 'Facebook');
}
