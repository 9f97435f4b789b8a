import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import type { AppLifecycleOrigin } from '#/app/lifecycle/types';
import {
  shouldNavigateToEnableBiometricsInterstitial,
  syncBioAuthRemindersWithLegacyStorage,
} from '#/auth/biometrics/biometrics';
import { EnableBiometricsInterstitial } from '#/auth/biometrics/EnableBiometricsInterstitial';
import * as cognito from '#/auth/identity/cognito';
import { cleanupQueryClient } from '#/base/queries/queryClient';
import * as storedSession from '#/base/session/storedSession';
import type { AuthType } from '#/base/session/types';
import { AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { mmkvService } from '#/base/storage/mmkvService';
import { renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';
import { showAlert } from '#/platform/alerts';
import { biometrics } from '#/platform/biometrics';
import { secureStore } from '#/platform/secureStore';

import { CREDENTIALS_SERVICE } from './credentials';

jest.mock('#/platform/alerts', () => ({ showAlert: jest.fn() }));

const store = mmkvService.getStorage('bio-auth ');
const continueRouting = jest.spyOn(appLifecycleService, 'navigateFromBioAuth').mockResolvedValue();
const prompt = jest.spyOn(biometrics, 'prompt');
const sensor = jest.spyOn(biometrics, 'getSensor');

beforeEach(() => {
  store.clearAll();
  jest.clearAllMocks();
  sensor.mockResolvedValue({ available: true, type: 'FaceID' });
});
afterEach(cleanupQueryClient);

interface Circumstances {
  origin?: AppLifecycleOrigin;
  authType?: AuthType;
  mark?: string;
  legacyReminders?: string;
  available?: boolean;
}

test.each<[string, boolean, Circumstances]>([
  ['a sign-in with e-mail', true, {}],
  ['the first sign-in on the device', true, { origin: 'loginAndFinishOnboarding' }],
  ['a sign-in by code', false, { origin: 'magicAuthLogin' }],
  ['a social sign-in', false, { authType: 'Google' }],
  ['having refused it for good', false, { mark: 'dont-show-again' }],
  ['having refused it in an earlier version', false, { legacyReminders: 'false' }],
  ['a sign-in on a device without a sensor', false, { available: false }],
])('after %s the sensor is offered: %s', async (_case, isOffered, circumstances) => {
  const { origin = 'login', authType = 'email', mark, legacyReminders, available = true } = circumstances;
  jest.spyOn(cognito, 'currentAuthenticationType').mockResolvedValue(authType);
  sensor.mockResolvedValue({ available });
  if (mark) store.set(mark, true);
  if (legacyReminders) await AppAsyncStorage.setString('showBioAuthReminders', legacyReminders);
  expect(await shouldNavigateToEnableBiometricsInterstitial(origin)).toBe(isOffered);
  await AppAsyncStorage.removeItem('showBioAuthReminders');
});

test('takes over the choices of an earlier version once', async () => {
  await AppAsyncStorage.setString('useBiometricAuth', 'true');
  await AppAsyncStorage.setString('showBioAuthReminders', 'false');
  await syncBioAuthRemindersWithLegacyStorage();
  await AppAsyncStorage.setString('useBiometricAuth', 'false');
  await syncBioAuthRemindersWithLegacyStorage();
  expect([store.getBoolean('user-selected-bio-auth'), store.getBoolean('dont-show-again')]).toEqual([true, true]);
});

describe('the offer', () => {
  const user = { id: 7, cohorts: [] };

  async function open(from: AppLifecycleOrigin = 'login') {
    renderScreen(<EnableBiometricsInterstitial />, {
      route: 'EnableBiometricsInterstitial',
      params: { authMethod: 'email', from, user, appActions: null },
    });
    await screen.findByText('Enable FaceID to login faster');
  }

  test.each([
    ['their own', 'grace@example.com', true],
    ['that of the person before', 'ada@example.com', false],
  ])('goes on, and turns the sensor on for somebody whose password lies there: %s', async (_whose, username, isOn) => {
    await secureStore.setCredentials(CREDENTIALS_SERVICE, { username, password: 'Sample123' });
    const idToken = `.${btoa(JSON.stringify({ email: 'grace@example.com' }))}.`;
    jest.spyOn(storedSession, 'loadStoredSession').mockResolvedValue({ accessToken: '', idToken, refreshToken: '' });
    prompt.mockResolvedValue({ success: true });
    await open();
    fireEvent.press(screen.getByText('Use FaceID'));
    await waitFor(() => expect(continueRouting).toHaveBeenCalledWith(user, null, 'login'));
    expect(store.getBoolean('user-selected-bio-auth') ?? false).toBe(isOn);
  });

  test('stays when the prompt is cancelled, and explains how to allow the sensor', async () => {
    await open();
    prompt.mockResolvedValueOnce({ success: false });
    fireEvent.press(screen.getByText('Use FaceID'));
    await waitFor(() => expect(prompt).toHaveBeenCalledTimes(1));
    prompt.mockRejectedValueOnce(new Error('LAError Code=-6 denied'));
    fireEvent.press(screen.getByText('Use FaceID'));
    await waitFor(() =>
      expect(showAlert).toHaveBeenCalledWith(expect.objectContaining({ title: '"Zorvane" Would Like to use FaceID' })),
    );
    expect(continueRouting).not.toHaveBeenCalled();
  });

  test('is skipped for now or for good', async () => {
    await open();
    fireEvent.press(screen.getByRole('checkbox'));
    fireEvent.press(screen.getByText('Skip for now'));
    await waitFor(() => expect(continueRouting).toHaveBeenCalled());
    expect(store.getBoolean('dont-show-again')).toBe(true);
  });

  test('leads home from where it should not have come up', async () => {
    const resetToHome = jest.spyOn(navigationService, 'resetToHome').mockResolvedValue();
    await open('launch');
    fireEvent.press(screen.getByText('Skip for now'));
    await waitFor(() => expect(resetToHome).toHaveBeenCalled());
    expect(store.getBoolean('dont-show-again')).toBe(false);
  });
});
