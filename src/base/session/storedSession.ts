import { AmplifyAsyncStorage } from '#/base/session/AmplifyAsyncStorage';
import type { CognitoSession, CognitoUser } from '#/base/session/types';
import { buildSettings } from '#/platform/buildSettings';

/*
 * Reads the session where the identity client keeps it. The client itself is large: it is loaded only to make a session
 * or to renew one.
 */

type Claims = Record<string, unknown>;

/** What the app reads of a person, out of the claims of the id token. */
const ATTRIBUTES = ['email', 'given_name', 'family_name', 'birthdate', 'identities'];

export async function loadStoredSession(): Promise<CognitoSession | null> {
  await AmplifyAsyncStorage.load();
  return readStoredSession();
}

export function readStoredSession(): CognitoSession | null {
  const accessToken = readItem('accessToken');
  const idToken = readItem('idToken');
  const refreshToken = readItem('refreshToken');
  return accessToken && idToken && refreshToken ? { accessToken, idToken, refreshToken } : null;
}

/** Goes by the service's clock, which the phone's may be far from. */
export function isExpired({ accessToken }: CognitoSession): boolean {
  const clockDrift = Number(readItem('clockDrift') ?? 0);
  return Number(readClaims(accessToken).exp) * 1000 <= Date.now() + clockDrift;
}

function readItem(name: string): string | undefined {
  const client = `CognitoIdentityServiceProvider.${buildSettings.RN_COGNITO_CLIENT_ID}`;
  const username = AmplifyAsyncStorage.getItem(`${client}.LastAuthUser`);
  return AmplifyAsyncStorage.getItem(`${client}.${username}.${name}`);
}

export function userOfSession({ idToken }: CognitoSession): CognitoUser {
  const claims = readClaims(idToken);
  const attributes = ATTRIBUTES.flatMap((name) => {
    const value = claims[name];
    return value === undefined ? [] : [[name, typeof value === 'string' ? value : JSON.stringify(value)]];
  });
  return { username: String(claims['cognito:username']), attributes: Object.fromEntries(attributes) };
}

function readClaims(token: string): Claims {
  const [, payload = ''] = token.split('.');
  const bytes = atob(payload.replace(/-/g, '+').replace(/_/g, '/'));
  const percentEncoded = Array.from(bytes, (byte) => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`);
  return JSON.parse(decodeURIComponent(percentEncoded.join(''))) as Claims;
}
