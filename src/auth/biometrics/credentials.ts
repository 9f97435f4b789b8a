import { trackError } from '#/analytics/errors';
import { loadStoredSession, userOfSession } from '#/base/session/storedSession';
import { mmkvService } from '#/base/storage/mmkvService';
import { secureStore } from '#/platform/secureStore';
import type { Credentials } from '#/platform/secureStore/types';

/** Where the phone keeps what a biometric sign-in needs. */
export const CREDENTIALS_SERVICE = 'ZorvaneMobileApp';
const SELECTED_KEY = 'user-selected-bio-auth';

const choices = () => mmkvService.getStorage('bio-auth ');

/** Of somebody who signed in on the phone of a person with a biometric sign-in, until they say whether they want one. */
let waiting: Credentials | undefined;

/** The address that the sensor signs in, if one was chosen for that. It is the one whose password the phone keeps. */
export async function getBiometricAddress(): Promise<string | undefined> {
  return isBiometricSignInChosen() ? (await readCredentials())?.username : undefined;
}

export function isBiometricSignInChosen(): boolean {
  return choices().getBoolean(SELECTED_KEY) ?? false;
}

export function setUserSelectedBioAuth(isSelected: boolean): void {
  choices().set(SELECTED_KEY, isSelected);
}

export const isSameAddress = (one: string | undefined, other: string | undefined) =>
  one !== undefined && one.trim().toLowerCase() === other?.trim().toLowerCase();

/**
 * To be called when the identity service has accepted this password, for the next sign-in with a fingerprint or face.
 * Whoever is signed in stays so when the phone refuses to keep it.
 */
export async function keepCredentials(username: string, password: string): Promise<void> {
  const owner = await getBiometricAddress();
  waiting = owner === undefined || isSameAddress(owner, username) ? undefined : { username, password };
  if (waiting) return;
  // A choice without a password was somebody else's.
  if (owner === undefined) setUserSelectedBioAuth(false);
  await store({ username, password });
}

/** The person who is signed in wants the sensor to sign them in from now on. Without their own password there is no way. */
export async function chooseBiometricSignIn(): Promise<void> {
  const credentials = waiting ?? (await readCredentials());
  if (!credentials || !isSameAddress(credentials.username, await getSignedInAddress())) return;
  if (waiting) await store(waiting);
  waiting = undefined;
  setUserSelectedBioAuth(true);
}

export function forgetWaitingCredentials(): void {
  waiting = undefined;
}

/** For a logout: what nobody chose to keep goes with the person. */
export async function forgetUnchosenCredentials(): Promise<void> {
  forgetWaitingCredentials();
  if (!isBiometricSignInChosen()) await secureStore.removeCredentials(CREDENTIALS_SERVICE);
}

/** Somebody has changed their address: the sensor signs them in with the new one. */
export async function followNewAddress(from: string | undefined, to: string): Promise<void> {
  const credentials = await readCredentials();
  if (credentials && isSameAddress(credentials.username, from)) await store({ ...credentials, username: to });
}

export async function getSignedInAddress(): Promise<string | undefined> {
  const session = await loadStoredSession();
  return session ? userOfSession(session).attributes.email : undefined;
}

export async function readCredentials(): Promise<Credentials | null> {
  try {
    return await secureStore.getCredentials(CREDENTIALS_SERVICE);
  } catch (error) {
    trackError(error);
    return null;
  }
}

async function store(credentials: Credentials): Promise<void> {
  try {
    await secureStore.setCredentials(CREDENTIALS_SERVICE, credentials);
  } catch (error) {
    trackError(error);
  }
}
