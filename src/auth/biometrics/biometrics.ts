import { trackError } from '#/analytics/errors';
import type { AppLifecycleOrigin } from '#/app/lifecycle/types';
import { currentAuthenticationType } from '#/auth/identity/cognito';
import { useQuery } from '#/base/queries/useQuery';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { mmkvService } from '#/base/storage/mmkvService';
import { navigationService } from '#/navigation/navigationService';
import { biometrics } from '#/platform/biometrics';

import {
  getBiometricAddress,
  getSignedInAddress,
  isBiometricSignInChosen,
  isSameAddress,
  setUserSelectedBioAuth,
} from './credentials';

/** Empty when the device has no sensor. */
export type BiometryType = 'TouchID' | 'FaceID' | 'Biometrics' | '';

interface BiometricsData {
  availableBiometryType: BiometryType;
  userSelectedBiometricAuth: boolean;
  /** Whom the sensor signs in. */
  address?: string;
}

const DONT_SHOW_AGAIN_KEY = 'dont-show-again';
const IMPORTED_KEY = 'processed-async-storage';

/** Sign-ins after which the sensor is offered. */
export const ORIGINS_WITH_OFFER: readonly AppLifecycleOrigin[] = ['login', 'registration', 'loginAndFinishOnboarding'];

const store = () => mmkvService.getStorage('bio-auth ');
const isSet = (key: string) => store().getBoolean(key) ?? false;

export async function biometricAuthAvailable(): Promise<boolean> {
  return (await biometrics.getSensor()).available;
}

export async function biometricAuthType(): Promise<BiometryType> {
  try {
    return (await biometrics.getSensor()).type ?? '';
  } catch (error) {
    trackError(error);
    return '';
  }
}

/** Asks the person to show who they are. No success when they cancel; rejects when the sensor fails. */
export function promptBiometrics(message = 'Confirm biometrics'): Promise<{ success: boolean }> {
  return biometrics.prompt(message);
}

/** What the device offers and what the person chose. The initial data serves until the device has answered. */
export function useBiometrics({ initialData }: { initialData?: Partial<BiometricsData> } = {}) {
  const { data } = useQuery<BiometricsData>(['biometrics'], readBiometrics, {
    initialData: () => ({
      availableBiometryType: initialData?.availableBiometryType ?? '',
      userSelectedBiometricAuth: initialData?.userSelectedBiometricAuth || isBiometricSignInChosen(),
    }),
    keepPreviousData: true,
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
  });
  return {
    availableBiometryType: data?.availableBiometryType ?? '',
    userSelectedBiometricAuth: data?.userSelectedBiometricAuth ?? false,
    biometricAddress: data?.address,
    setUserSelectedBioAuth,
    setDontShowReminderAgain,
  };
}

async function readBiometrics(): Promise<BiometricsData> {
  const [availableBiometryType, address] = await Promise.all([biometricAuthType(), getBiometricAddress()]);
  return { availableBiometryType, userSelectedBiometricAuth: isBiometricSignInChosen(), address };
}

function setDontShowReminderAgain(dontShow: boolean): void {
  store().set(DONT_SHOW_AGAIN_KEY, dontShow);
}

/** Whether somebody who has just signed in is offered to do so with the sensor from now on. */
export async function shouldNavigateToEnableBiometricsInterstitial(origin: AppLifecycleOrigin): Promise<boolean> {
  if (!ORIGINS_WITH_OFFER.includes(origin) || isSet(DONT_SHOW_AGAIN_KEY)) return false;
  if (navigationService.hasRoute('EnableBiometricsInterstitial') || (await hasChosenBiometrics())) return false;

  const [authType, isAvailable, legacyReminders] = await Promise.all([
    currentAuthenticationType(),
    biometricAuthAvailable(),
    AppAsyncStorage.getString(APP_STORAGE_KEYS.showBioAuthReminders),
  ]);
  return legacyReminders !== 'false' && authType === 'email' && isAvailable;
}

/** The choice belongs to one person: others on the same phone have theirs still before them. */
async function hasChosenBiometrics(): Promise<boolean> {
  return isSameAddress(await getBiometricAddress(), await getSignedInAddress());
}

/** Takes the choices over from an earlier version, once per install. */
export async function syncBioAuthRemindersWithLegacyStorage(): Promise<void> {
  if (isSet(IMPORTED_KEY)) return;
  try {
    const [selected, reminders] = await Promise.all([
      AppAsyncStorage.getString(APP_STORAGE_KEYS.useBiometricAuth),
      AppAsyncStorage.getString(APP_STORAGE_KEYS.showBioAuthReminders),
    ]);
    if (selected !== null) setUserSelectedBioAuth(selected === 'true');
    if (reminders !== null) setDontShowReminderAgain(reminders === 'false');
    store().set(IMPORTED_KEY, true);
  } catch (error) {
    trackError(error);
  }
}
