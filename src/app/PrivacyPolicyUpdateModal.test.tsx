import { fireEvent, screen, waitFor } from '@testing-library/react-native/pure';
import '@testing-library/react-native/build/matchers/extend-expect';

import { logoutAndCleanUp } from '#/auth/logout';
import { getQueryData } from '#/base/queries/queryClient';
import { hasSession } from '#/base/session/session';
import { setLocalFlags } from '#/platform/flags/local';
import { userDataService } from '#/user/userDataService';
import type { UserProfileData } from '#/user/userProfile';

import { arriveAt, resetDevice, signInBeforehand, startApp, startBackend } from './testApp';

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);

const TITLE = 'Your privacy is important to us';
let backend: Awaited<ReturnType<typeof startBackend>>;

beforeAll(async () => {
  backend = await startBackend();
});
beforeEach(async () => {
  backend.switches.reset();
  // The question for the day's mood would lie over it.
  backend.switches.flags = { 'privacy-policy-update-modal-enabled': true, 'mood-tracker-modal': false };
  setLocalFlags(backend.switches.flags);
  await resetDevice();
  await signInBeforehand();
  await startApp();
  await arriveAt('Home');
  await userDataService.userEdit({ accepted_latest_privacy_policy: false }, getQueryData<UserProfileData>(['userProfile'])?.id ?? 0);
  await screen.findByText(TITLE);
});
afterAll(async () => {
  await resetDevice();
  await backend.stop();
});

test('one tap accepts; a failure can be tried again', async () => {
  backend.switches.fail({ path: '/users/*', method: 'PUT', status: 500 });
  fireEvent.press(screen.getByText('OK'));
  await screen.findByText('Something went wrong, please try again');
  fireEvent.press(screen.getByText('OK'));
  await waitFor(() => expect(screen.queryByText(TITLE)).not.toBeOnTheScreen());
  expect(getQueryData(['userProfile'])).toMatchObject({ accepted_latest_privacy_policy: true });
});

test('it goes with the person', async () => {
  await logoutAndCleanUp();
  await waitFor(() => expect(screen.queryByText(TITLE)).not.toBeOnTheScreen());
});

test('the policy can be read, and an expired session ends', async () => {
  fireEvent.press(screen.getByText('Privacy Policy'));
  fireEvent.press(await screen.findByTestId('BackButton'));
  backend.switches.fail({ path: '/users/*', method: 'PUT', status: 403 });
  fireEvent.press(screen.getByText('OK'));
  await waitFor(async () => expect(await hasSession()).toBe(false));
  await waitFor(() => expect(screen.queryByText(TITLE)).not.toBeOnTheScreen());
});
