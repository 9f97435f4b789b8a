import { fireEvent, screen, waitFor } from '@testing-library/react-native/pure';

import { getQueryData } from '#/base/queries/queryClient';
import { hasSession } from '#/base/session/session';
import { startState } from '#/base/signals';
import { navigationService } from '#/navigation/navigationService';
import { changeLocalConnectivity } from '#/platform/connectivity/local';
import { localEvents } from '#/platform/localEvents';
import { userServiceStorage } from '#/user/userDataService';

import { appGuardService } from '../appGuard/appGuardService';
import { arriveAt, getRoute, leaveApp, requests, resetDevice, signInBeforehand, startApp, startBackend } from '../testApp';
import { appLifecycleService } from './appLifecycleService';

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);

let backend: Awaited<ReturnType<typeof startBackend>>;

beforeAll(async () => {
  backend = await startBackend();
  // Screens load when they are first shown, which takes its time by the real clock only.
  await startApp();
  await arriveAt('AuthenticationPolicy');
  await import('../ConnectionErrorInterstitial');
});
beforeEach(resetDevice);
afterEach(() => {
  backend.switches.reset();
  jest.useRealTimers();
});
afterAll(async () => {
  await resetDevice();
  await backend.stop();
});

const countRequests = () => requests.reduce<Record<string, number>>((all, one) => ({ ...all, [one]: (all[one] ?? 0) + 1 }), {});
const tryAgain = async () => fireEvent.press(await screen.findByText('Try again'));

const overlayIsGone = () => waitFor(() => expect(screen.queryByTestId('LoadingAnimationView')).toBeNull());

/** What every start with a session needs to know. */
const ONCE = { 'get /initial-data/user': 1, 'get /app-actions': 1, 'get /app-guard/minimum-version': 1 };

test('the first open welcomes, and so do later ones until somebody signs in', async () => {
  await startApp();
  await arriveAt('AuthenticationPolicy');
  await startApp();
  await arriveAt('AuthenticationPolicy');
});

test('a start asks for everything once, and with a profile on the device it waits for no profile', async () => {
  await signInBeforehand();
  await startApp();
  await arriveAt('Home');
  expect(countRequests()).toMatchObject({ ...ONCE, 'get /users/profile': 1, 'get /navigation/structure': 1 });
  await waitFor(() => expect(getQueryData(['initialData'])).toBeDefined());

  backend.switches.fail({ path: '/users/profile', delayMilliseconds: 2000 });
  backend.switches.fail({ path: '/initial-data/user', delayMilliseconds: 2000 });
  await startApp();
  await arriveAt('Home');
  expect(getQueryData(['initialData'])).toBeUndefined();
  await waitFor(() => expect(countRequests()).toMatchObject(ONCE));
});

test('an answer about the minimum version that was asked for ahead serves the next check, unless it is old', async () => {
  const countAsked = async (check: () => Promise<unknown>) => {
    requests.length = 0;
    await check();
    return requests.length;
  };
  appGuardService.minimumVersion.ask();
  expect(await countAsked(() => appGuardService.checkMinimumVersion())).toBe(1);
  expect(await countAsked(() => appGuardService.checkMinimumVersion())).toBe(1);
  appGuardService.minimumVersion.ask();
  const anHourLater = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  expect(await countAsked(() => appGuardService.checkMinimumVersion())).toBe(2);
  anHourLater.mockRestore();
});

test('offline, the person learns it; "Try again" leads on once there is a connection', async () => {
  await signInBeforehand();
  changeLocalConnectivity(false);
  await startApp();
  await arriveAt('ConnectionErrorInterstitial');
  await tryAgain();
  await overlayIsGone();

  changeLocalConnectivity(true);
  jest.spyOn(appLifecycleService, 'reloadUserAndNavigateFromReconnect').mockRejectedValueOnce(new Error('Unforeseen'));
  await tryAgain();
  await waitFor(() => expect(localEvents.errors.at(-1)).toMatchObject({ message: 'Unforeseen' }));
  await overlayIsGone();
  await tryAgain();
  await arriveAt('Home');
  await waitFor(() => expect(requests).toContain('get /users/profile'));
});

test('an outdated version goes no further', async () => {
  backend.switches.outdatedVersion = true;
  await signInBeforehand();
  await startApp();
  await arriveAt('AppUpdateRequiredPrompt');
  await screen.findByText('Get the update');
});

test('a server that fails signs nobody out', async () => {
  await signInBeforehand();
  backend.switches.fail({ path: '/users/profile', status: 500, times: 99 });
  await startApp();
  await arriveAt('ConnectionErrorInterstitial');
  expect(await hasSession()).toBe(true);

  backend.switches.reset();
  await tryAgain();
  await arriveAt('Home');
});

test('a profile that can not be read on the device is fetched again', async () => {
  await signInBeforehand();
  userServiceStorage.set('last-fetched-profile-data', '{"id": 1, "coho');
  userServiceStorage.set('last-fetched-profile-data-at', Date.now());
  await startApp();
  await arriveAt('Home');
  expect(requests).toContain('get /users/profile');
});

describe('with a server that takes 12 s for each answer', () => {
  /** Gives the seconds until the person is somewhere, by the clock of the phone. */
  async function startSlowly() {
    backend.switches.fail({ path: '/*', delayMilliseconds: 12_000, times: 999 });
    await leaveApp();
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'performance'] });
    const startedAt = Date.now();
    await startApp();
    return async function secondsUntil(isReached: () => boolean) {
      while (!isReached() && Date.now() - startedAt < 120_000) {
        await jest.advanceTimersByTimeAsync(100);
        await new Promise(setImmediate);
      }
      return (Date.now() - startedAt) / 1000;
    };
  }

  test('a known person gets home from the device, and is not called back when the start ends at last', async () => {
    await signInBeforehand();
    await startApp();
    await arriveAt('Home');

    const secondsUntil = await startSlowly();
    expect(await secondsUntil(() => getRoute() === 'Home')).toBeLessThan(13);
    await navigationService.navigateWithAction('Saved');
    await secondsUntil(() => startState.appMounting === 'finished');
    expect(getRoute()).toBe('Saved');
  });

  test('others learn that the server is out of reach, or can sign in', async () => {
    await signInBeforehand();
    const secondsUntil = await startSlowly();
    expect(await secondsUntil(() => getRoute() === 'ConnectionErrorInterstitial')).toBeLessThan(26);
    await secondsUntil(() => startState.appMounting === 'finished');
    backend.switches.reset();
    jest.useRealTimers();

    await resetDevice();
    const secondsUntilThen = await startSlowly();
    expect(await secondsUntilThen(() => getRoute() === 'AuthenticationPolicy')).toBeLessThan(10);
    await secondsUntilThen(() => startState.appMounting === 'finished');
  });
});
