import { startIdentityEpoch } from '#/base/api/identityEpoch';
import { appStatusService } from '#/base/appStatusService';
import { launchDarklyService } from '#/base/flags/launchDarklyService';
import { updatePendingRegistrationMethod } from '#/base/session/pendingMethods';
import { UserStorage } from '#/base/storage/userStorage';
import { localEvents } from '#/platform/localEvents';
import type { UserProfileData } from '#/user/userProfile';

import type { AppLifecycleOrigin } from './types';
import { sessionCountService } from './sessionCountService';
import { handleUserAnalytics } from './handleUserAnalytics';

const grace: UserProfileData = { id: 7, cohorts: ['isTestUser'], email: 'grace@example.com', birth_date: '04/12/1968' };
const countSession = jest.spyOn(appStatusService, 'incrementSessionCount').mockResolvedValue(null);

beforeAll(() => launchDarklyService.start());
beforeEach(() => {
  localEvents.events.length = 0;
  localEvents.errors.length = 0;
  countSession.mockClear();
});

const loggedEvents = () =>
  localEvents.events.map(({ name }) => name).filter((name) => !/^(Performance|error)-|^IterableSDK/.test(name));

test.each<[AppLifecycleOrigin, string[]]>([
  ['appActive', []],
  ['launch', ['Authentication-Session-Start']],
  [
    'login',
    [
      'Authentication-Session-Start',
      'user-startAuthenticatedSession',
      'user-CompletedLogin',
      'Authentication-Login-Success',
    ],
  ],
])('from "%s" the services hear who the user is, and of %j', async (from, expected) => {
  await handleUserAnalytics(from, grace);
  expect(loggedEvents()).toEqual(expected);
  expect(countSession).toHaveBeenCalledTimes(from === 'login' ? 1 : 0);
  expect(localEvents).toMatchObject({ userId: '7', userProperties: { birthdateYear: '1968', isTestUser: true } });
  expect(await UserStorage.getUserString('userId')).toBe('7');
});

test('a registration is reported once, and its count of starts begins anew', async () => {
  updatePendingRegistrationMethod('email');
  await handleUserAnalytics('launch', grace);
  await Promise.all([
    handleUserAnalytics('registration', grace),
    handleUserAnalytics('registration', grace),
  ]);
  expect(loggedEvents().filter((name) => name === 'user-CompletedRegistration')).toHaveLength(1);
  expect(await sessionCountService.getSessionCount()).toBe(0);
});

test('without a user the device is anonymous again', async () => {
  await handleUserAnalytics('launch', null);
  expect(loggedEvents()).toEqual([]);
  expect(localEvents.userId).toBeUndefined();
});

test('it ends when somebody signs out meanwhile', async () => {
  const identifying = handleUserAnalytics('login', grace);
  startIdentityEpoch();
  await identifying;
  expect(loggedEvents()).toEqual([]);
});
