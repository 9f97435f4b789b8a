import { screen, waitFor } from '@testing-library/react-native/pure';

import { arriveAt, getRoute } from '#/app/testApp';
import { followNewAddress } from '#/auth/biometrics/credentials';
import { logoutAndCleanUp } from '#/auth/logout';
import { backend, chooseOnHostedPage, eventsNamed, openPage, press, pressText, storedCredentials, type } from '#/auth/testing';
import { hasSession } from '#/base/session/session';
import { pressAlertButton } from '#/platform/alerts/local';
import { biometrics } from '#/platform/biometrics';
import { demoOrigin } from '#/platform/buildSettings';

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);

const patient = 'patient@example.com';
const WRONG = 'Incorrect email or password. Check spelling and try again.';

async function login(email: string, password = 'Sample123') {
  await type('EmailInput', email);
  await type('PasswordInput', password);
  await press('EmailLoginButton');
}

/** What the user pool wants of the patient at the next sign-in. */
async function demand(demand: 'none' | 'newPassword' | 'reset') {
  await fetch(`${demoOrigin()}/api/demo/password-demand`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ email: patient, demand }),
  });
}
afterEach(() => demand('none'));

test('signs in with an address as people write it, which the phone remembers with the password', async () => {
  await openPage('EmailLogin');
  await press('EmailLoginButton');
  expect(await screen.findAllByText('Required')).toHaveLength(2);
  await login(' Patient@Example.com ');
  await arriveAt('PostRegistrationWelcome');
  expect(await storedCredentials()).toEqual({ username: patient, password: 'Sample123' });
  // Nobody has chosen to keep it for longer.
  await logoutAndCleanUp();
  expect(await storedCredentials()).toBe(null);
});

describe('with a sensor', () => {
  const prompt = jest.spyOn(biometrics, 'prompt').mockResolvedValue({ success: true });
  let sensor: jest.SpyInstance;
  beforeEach(async () => {
    sensor = jest.spyOn(biometrics, 'getSensor').mockResolvedValue({ available: true, type: 'FaceID' });
    await openPage('EmailLogin');
    await login(patient);
    await press('BioAllowButton');
    await arriveAt('PostRegistrationWelcome');
    await logoutAndCleanUp();
    await openPage('EmailLogin');
  });
  afterEach(() => sensor.mockRestore());

  test('signs in whoever chose it, while the form is for nobody else', async () => {
    prompt.mockResolvedValueOnce({ success: false });
    await press('BiometricLoginButton');
    expect(getRoute()).toBe('EmailLogin');
    await type('EmailInput', 'caregiver@example.com');
    await waitFor(() => expect(screen.queryByTestId('BiometricLoginButton')).toBeNull());
    await type('EmailInput', '');
    await press('BiometricLoginButton');
    await arriveAt('Home');
  });

  test('follows their new address', async () => {
    await followNewAddress('caregiver@example.com', 'amara@example.com');
    expect(await storedCredentials()).toMatchObject({ username: patient });
    await followNewAddress(patient, 'grace@example.com');
    expect(await storedCredentials()).toEqual({ username: 'grace@example.com', password: 'Sample123' });
  });

  test.each([
    ['BioSkipForNowButton', patient],
    ['BioAllowButton', 'caregiver@example.com'],
  ])('somebody else is asked for their own choice; after %s it signs in %s', async (answer, username) => {
    await login('caregiver@example.com');
    await arriveAt('EnableBiometricsInterstitial');
    expect(await storedCredentials()).toMatchObject({ username: patient });
    await press(answer);
    await arriveAt('Home');
    expect(await storedCredentials()).toMatchObject({ username });
  });
});

test.each([
  ['a wrong password', patient, 'Wrong123', WRONG, 'NotAuthorizedException'],
  ['an unknown address', 'nobody@example.com', 'Sample123', WRONG, 'UserNotFoundException'],
])('explains %s and lets the person try again', async (_case, email, password, message, exception) => {
  await openPage('EmailLogin');
  await login(email, password);
  await screen.findByText(message);
  expect(eventsNamed(`cognito-${exception}`)).toHaveLength(1);
  expect(eventsNamed('Authentication-Login-Error')).toEqual([{ auth_type: 'email', post_registration: true, exception }]);
  expect(await storedCredentials()).toBe(null);
  await login(patient);
  await arriveAt('PostRegistrationWelcome');
});

test('says when the identity service is out of reach, or wants the password reset', async () => {
  await openPage('EmailLogin');
  backend.switches.fail({ path: '/user-pool', status: 0, times: 9 });
  await login(patient);
  await screen.findByText('A network error occurred. Please check your internet connection.');
  backend.switches.reset();
  await demand('reset');
  await press('EmailLoginButton');
  await screen.findByText("You must reset your password. Please reset using 'Forgot Password'.");
});

test('ends when no answer comes, and an answer after that signs nobody in', async () => {
  await openPage('EmailLogin');
  backend.switches.fail({ path: '/user-pool', delayMilliseconds: 25_000, times: 9 });
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'performance'] });
  const pass = async (seconds: number) => {
    for (let passed = 0; passed < seconds; passed += 0.5) {
      await jest.advanceTimersByTimeAsync(500);
      await new Promise(setImmediate);
    }
  };
  await login(patient);
  await pass(22);
  screen.getByText('A network error occurred. Please check your internet connection.');
  await pass(60);
  jest.useRealTimers();
  expect(await hasSession()).toBe(false);
  expect(getRoute()).toBe('EmailLogin');
});

test('leads those who need a new password to where they get one', async () => {
  await demand('newPassword');
  await openPage('EmailLogin');
  await login(patient);
  await waitFor(() => pressAlertButton('Ok'));
  await arriveAt('ForgotPassword');
  expect(await storedCredentials()).toBe(null);
});

test('sends an address of another service there, and signs in with it', async () => {
  await openPage('EmailLogin');
  await login('google@example.com');
  await screen.findByText('Log in with Google');
  const hostedPage = chooseOnHostedPage('google@example.com');
  await pressText('Continue');
  await arriveAt('Home');
  expect(hostedPage.mock.calls[0]?.[0]).toContain('identity_provider=Google');
  expect(eventsNamed('Authentication-AuthRecoveryRedirect-Click')).toEqual([{ redirect_to: 'Google', button_name: 'continue' }]);
});
