import { trackError } from '#/analytics/errors';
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

/** The person who has just signed in wants the sensor to sign them in from now on. */
export async function chooseBiometricSignIn(): Promise<void> {
  if (waiting) await store(waiting);
  waiting = undefined;
  setUserSelectedBioAuth(true);
}

export function forgetWaitingCredentials(): void {
  waiting = undefined;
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
