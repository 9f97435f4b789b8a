/*
 * Follows opened pushes from the listeners to the screen they lead to, with the demo backend,
 * storage, session and navigation all working together. Each test renders a small root with the
 * listeners in it and plain screens under the route names, then compares the names in the
 * navigation stack. A push that cannot run yet is kept in storage, so the tests wait for it there
 * before they sign in or reconnect. Storage is not cleared between tests.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { handleAppStateChange } from '#/app/entries/handleAppStateChange';
import { useNotificationListeners } from '#/app/entries/useNotificationListeners';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import { logoutAndCleanUp } from '#/auth/logout';
import { apiClient } from '#/base/api/apiClient';
import { cleanupQueryClient } from '#/base/queries/queryClient';
import { setInitialAuthTokens } from '#/base/session/emailCodeTokens';
import { resolveAppGuardChecks, startState } from '#/base/signals';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { mmkvService } from '#/base/storage/mmkvService';
import { useAppLoadingContextProviderValue } from '#/design/feedback/appLoading';
import { renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';
import { demoOrigin } from '#/platform/buildSettings';
import { localEvents } from '#/platform/localEvents';
import { receiveLocalPush } from '#/platform/messaging/local';

import { startDemoBackend, type DemoBackend } from '../../demo/server';
import { iterableService } from './iterableService';

let backend: DemoBackend;
/**
 * Names from the bottom of the stack to the top, so the last one is the screen in view.
 */
const routes = () => navigationService.navigationRef.getRootState()?.routes.map(({ name }) => name);
const storedPush = () => AppAsyncStorage.getString(APP_STORAGE_KEYS.storedNotificationData);
/**
 * Each use that should be handled needs an id of its own, since handled pushes are recognised by
 * their id.
 */
const openSaved = (messageId: string) => ({
  action: { type: 'navigate', payload: { routeName: 'Saved' } },
  itbl: { messageId },
});

async function signIn(email: string) {
  await apiClient.post('/magic-auth/request-email', { email, codeChallenge: 'test' });
  const { data } = await apiClient.post('/magic-auth/auth', { email, emailCode: backend.mailbox.mails[0]?.code });
  setInitialAuthTokens(data.accessToken, data.refreshToken);
  // Setting the tokens does not move the app on. This call does, and it is also where a waiting
  // push gets its chance to run.
  await act(() => appLifecycleService.reloadUserAndNavigateFromMagicAuthLogin());
}

/** The parts of the app's root that a push needs. */
function Root() {
  useAppLoadingContextProviderValue();
  useNotificationListeners();
  return null;
}

const EmptyScreen = () => <Text>Screen</Text>;
/**
 * Every route that these journeys may reach needs an entry, as navigation cannot go to a name it
 * does not know.
 */
const SCREENS = [
  'BottomTabNavigator', 'AuthenticationPolicy', 'AuthenticationLogin', 'AppUpdateRequiredPrompt', 'EmailCodeInputPage',
  'FinishYourProfile', 'Saved',
];

beforeAll(async () => {
  backend = await startDemoBackend({ port: Number(new URL(demoOrigin()).port), quiet: true });
  mmkvService.getStorage('app-open').set('first-open', new Date().toISOString());
  await iterableService.initializeIterableClient();
  // No real start-up runs here, so its end and the passed guard checks are set by hand.
  startState.appMounting = 'finished';
  resolveAppGuardChecks(true);
});
beforeEach(() => {
  const screens = Object.fromEntries(SCREENS.map((name) => [name, EmptyScreen]));
  renderScreen(<Text>Start</Text>, { screens, overlays: <Root /> });
  navigationService.onReady();
});
afterAll(async () => {
  await cleanupQueryClient();
  await backend.stop();
});

test('a push that is opened before the sign-in runs after it, once', async () => {
  await act(async () => receiveLocalPush(openSaved('first')));
  await screen.findByText('Please sign in to continue');
  // The push is stored asynchronously, so the message on the screen does not yet prove that it was
  // kept.
  await waitFor(async () => expect(await storedPush()).not.toBeNull());

  // To the mail app for the code, and back.
  act(() => navigationService.navigationRef.navigate('EmailCodeInputPage'));
  // Coming to the foreground is another moment at which a stored push could be taken up. Without a
  // session it must neither leave the code page nor use up the push.
  await act(() => handleAppStateChange('active'));
  expect(routes()?.at(-1)).toBe('EmailCodeInputPage');

  await signIn('patient@example.com');
  // The stack is built anew: the code page is gone and the push's screen lies on top of the tabs.
  expect(routes()).toEqual(['BottomTabNavigator', 'Saved']);
  expect(await storedPush()).toBeNull();

  act(() => navigationService.navigationRef.goBack());
  // If the push could run twice, this return to the foreground would bring back the screen that
  // was just left.
  await act(() => handleAppStateChange('active'));
  expect(routes()).toEqual(['BottomTabNavigator']);
});

test('what waited for one person does not run for the next', async () => {
  await signIn('patient@example.com');
  await act(() => logoutAndCleanUp());
  // Arrives after the sign-out, so it is stored while nobody is signed in.
  await act(async () => receiveLocalPush(openSaved('second')));
  await waitFor(async () => expect(await storedPush()).not.toBeNull());

  await signIn('caregiver@example.com');
  // Tries the second way for a stored push to come back, after the sign-in has already been one.
  await act(() => handleAppStateChange('active'));
  expect(routes()).not.toContain('Saved');
});

test('a push whose action is a list is refused and reported; one without an action says nothing of it', async () => {
  await signIn('patient@example.com');
  const refusals = () => localEvents.events.filter(({ name }) => name === 'PushNotifications-Notification-Error').length;
  // Events pile up over the whole file, so only the difference counts. Of the two pushes below,
  // just the one with a list may add a refusal.
  const before = refusals();
  await act(async () => receiveLocalPush({ itbl: { messageId: 'without action' } }));
  await act(async () => receiveLocalPush({ ...openSaved('a list'), action: [openSaved('').action] }));
  await waitFor(() => expect(refusals()).toBe(before + 1));
  expect(routes()).toEqual(['BottomTabNavigator']);
});

test('a push that the version check held up runs when "Try again" finds the app fit', async () => {
  await signIn('patient@example.com');
  backend.switches.outdatedVersion = true;
  // Set by hand, as no guard check runs in this test before the push arrives.
  startState.hasFailedAppGuardChecks = true;
  await act(async () => receiveLocalPush(openSaved('third')));
  await waitFor(async () => expect(await storedPush()).not.toBeNull());
  expect(routes()).toEqual(['AppUpdateRequiredPrompt']);

  // The backend has to accept the version again before the reconnect, which would otherwise end at
  // the update prompt once more.
  backend.switches.reset();
  await act(() => appLifecycleService.reloadUserAndNavigateFromReconnect());
  expect(routes()).toEqual(['BottomTabNavigator', 'Saved']);
  expect(await storedPush()).toBeNull();
});
