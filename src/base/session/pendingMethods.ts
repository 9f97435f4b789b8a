import { trackError } from '#/analytics/errors';
import { AUTH_TYPES, type AuthType, type SocialLoginProvider } from '#/base/session/types';

import { setQueryData } from '../queries/queryClient';
import { useQuery } from '../queries/useQuery';
import { mmkvService } from '../storage/mmkvService';

export type { AuthType };

/*
 * A sign-in may end long after the screen that began it. So the screens write down which one is under way, and the
 * listener of sign-in events decides by it what follows.
 */

export type PendingAuthMethod = 'EmailRegistration' | 'EmailLogin' | SocialLoginProvider;
export type PendingRegistrationMethod = AuthType;

const METHOD_KEY = 'pendingAuthMethod';
const REGISTRATION_KEY = 'pendingRegistrationMethod';
const SENT_EVENTS_KEY = 'sentAnalyticsEvents';

const PENDING_AUTH_METHODS: readonly PendingAuthMethod[] = [
  'EmailRegistration',
  'EmailLogin',
  'Google',
  'Facebook',
  'SignInWithApple',
];

const SOCIAL_AUTH_TYPES = { Google: 'Google', Facebook: 'Facebook', SignInWithApple: 'Apple' } as const;

const store = () => mmkvService.getStorage('auth-method ');
const everLoggedInStore = () => mmkvService.getStorage('has-logged-in');

export function updatePendingAuthMethod(method: PendingAuthMethod | null): void {
  write(METHOD_KEY, method);
  setQueryData(['pendingAuthMethod'], method);
}

export function getPendingAuthMethod(): PendingAuthMethod | null {
  const stored = store().getString(METHOD_KEY);
  return PENDING_AUTH_METHODS.find((method) => method === stored) ?? null;
}

export function usePendingAuthMethod(): PendingAuthMethod | null {
  return useQuery(['pendingAuthMethod'], getPendingAuthMethod, { initialData: getPendingAuthMethod }).data ?? null;
}

/** Without a registration there is nothing either whose events could have been sent. */
export function updatePendingRegistrationMethod(method: PendingRegistrationMethod | null): void {
  write(REGISTRATION_KEY, method);
  if (method === null) updateSentRegistrationAnalyticsEvents(null);
}

/** An `AuthType`, unless something else was stored. */
export function getPendingRegistrationMethod(): string | null {
  const stored = store().getString(REGISTRATION_KEY) ?? null;
  if (stored !== null && !isAuthType(stored)) {
    trackError('Unexpected value: PendingRegistrationMethod was not null nor an AuthType');
  }
  return stored;
}

export function updateSentRegistrationAnalyticsEvents(sent: boolean | null): void {
  write(SENT_EVENTS_KEY, sent);
}

export function getSentRegistrationAnalyticsEvents(): boolean {
  return store().getBoolean(SENT_EVENTS_KEY) ?? false;
}

export function getPendingRegistrationMethodFromSupportedSocialLoginProvider(provider: unknown): AuthType | null {
  return Object.entries(SOCIAL_AUTH_TYPES).find(([id]) => id === provider)?.[1] ?? null;
}

export function isAuthType(value: unknown): value is AuthType {
  return AUTH_TYPES.some((type) => type === value);
}

export function isAuthTypeSocialLogin(value: unknown): value is 'Apple' | 'Google' | 'Facebook' {
  return Object.values(SOCIAL_AUTH_TYPES).some((type) => type === value);
}

/** Whether anybody ever signed in on this device. A logout doesn't change it. */
export function hasEverLoggedIn(): boolean {
  return everLoggedInStore().getBoolean('value') ?? false;
}

export function updateHasEverLoggedIn(): void {
  everLoggedInStore().set('value', true);
}

function write(key: string, value: string | boolean | null): void {
  if (value === null) store().delete(key);
  else store().set(key, value);
}
