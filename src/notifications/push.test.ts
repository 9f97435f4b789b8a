/*
 * Covers the two halves of a push's way through the app: reading the last payload from the
 * messaging client or from storage, and handling a payload so that it runs once. The first test
 * needs a client that has not started, so the client is only started inside the group after it. In
 * the second group the route into the app is replaced, which lets a test hold it open, make it
 * fail or count its calls. Session, opened push, stored push and handled id are shared state and
 * are reset before each test.
 */
import { checkAndHandleNotification } from '#/app/entries/handleNotification';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import { cleanupQueryClient } from '#/base/queries/queryClient';
import { clearTokens, setInitialAuthTokens } from '#/base/session/emailCodeTokens';
import { resolveAppGuardChecks, startState } from '#/base/signals';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { mmkvService } from '#/base/storage/mmkvService';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { localEvents } from '#/platform/localEvents';
import { receiveLocalPush } from '#/platform/messaging/local';

import { iterableService } from './iterableService';
import { checkAppAction } from './pushData';

jest.mock('#/design/feedback/appLoading', () => ({ setAppLoadingAsync: jest.fn(async () => {}) }));

const toast = { type: 'toast', payload: { message: 'Hello' } };
/**
 * An id of any type can be given, so that an improper one can be tried too.
 */
const push = (messageId: unknown, action: unknown = toast) => ({ action, itbl: { messageId } });
const storePush = (payload: object) =>
  AppAsyncStorage.setString(APP_STORAGE_KEYS.storedNotificationData, JSON.stringify(payload));
const storedPush = () => AppAsyncStorage.getString(APP_STORAGE_KEYS.storedNotificationData);
const lastPush = async () => (await iterableService.getLastPushPayload()).payload;
const reported = () => localEvents.errors.map(({ message }) => message);

const route = jest.spyOn(appLifecycleService, 'reloadUserAndNavigateFromNotification');

beforeEach(async () => {
  setInitialAuthTokens('access', 'refresh');
  // Takes away the push that an earlier test left as the one just opened.
  receiveLocalPush(undefined);
  // Forgets the last handled id. The tests reuse the id "a", which would otherwise count as
  // handled already.
  mmkvService.clearAll('iterable');
  await AppAsyncStorage.removeItem(APP_STORAGE_KEYS.storedNotificationData);
  startState.appMounting = 'finished';
  // Drops the recorded calls and any answers still queued, then lets the route succeed without
  // doing anything.
  route.mockReset().mockResolvedValue();
  localEvents.errors.length = 0;
});

afterAll(cleanupQueryClient);

// First: the client has not started yet.
test('a slow messaging client means no push after the limit, and leaves a stored one alone', async () => {
  await storePush(push('a'));
  // Switched on only after the push is stored. Moving the clock by 3000 ms reaches the limit of
  // 3000 given to the call without a real wait.
  jest.useFakeTimers();
  const answer = iterableService.getLastPushPayload({ waitAtMost: 3000 });
  await jest.advanceTimersByTimeAsync(3000);
  jest.useRealTimers();
  expect(await answer).toEqual({ isGhostPayload: false });
  // Giving a stored push removes it, so finding it here shows that running out of time did not use
  // it up.
  expect(await storedPush()).not.toBeNull();
});

describe('once the messaging client runs', () => {
  beforeAll(() => iterableService.initializeIterableClient());

  test('a push that was just opened wins over a stored one; a stored one is given once', async () => {
    await storePush(push('old'));
    receiveLocalPush(push('new'));
    expect(await lastPush()).toEqual(push('new'));
    // The older stored push is dropped when the new one wins, so it cannot turn up at a later
    // read.
    expect(await storedPush()).toBeNull();

    receiveLocalPush(undefined);
    await storePush(push('stored'));
    expect(await lastPush()).toEqual(push('stored'));
    expect(await lastPush()).toBeUndefined();
  });

  test('a push that waits for a sign-in is not brought up again before there is a session', async () => {
    clearTokens();
    receiveLocalPush(push('a'));
    await storePush(push('a'));
    // The same push is both the opened one and the stored one. Without tokens neither is given,
    // and the stored copy stays for the read after the sign-in.
    expect(await lastPush()).toBeUndefined();
    expect(await storedPush()).not.toBeNull();

    setInitialAuthTokens('access', 'refresh');
    expect(await lastPush()).toEqual(push('a'));
  });

  test('a push that was handled before counts as none, except for a start-up beside which it was handled', async () => {
    receiveLocalPush(push('a'));
    // Written straight to storage, as if an earlier run of the app had handled the push.
    mmkvService.getStorage('iterable').set('last-handled-notification-message-id', 'a');
    expect(await lastPush()).toBeUndefined();

    startState.appMounting = 'in-progress';
    expect(await lastPush()).toBeUndefined();
    // The stored id alone still hid the push during start-up. Marking it through the service, in
    // this run, is what makes the same read give it.
    iterableService.setLastHandledMessageId('a');
    expect(await lastPush()).toEqual(push('a'));
  });

  // Each row holds the payload, whether a push is given and which errors are reported. The two
  // outcomes are independent: a ghost push is dropped silently, a broken text in any field costs
  // the whole push, and an unknown action is reported although the push is still given.
  test.each([
    ['JSON texts', { action: JSON.stringify(toast), itbl: '{"messageId":"a","isGhostPush":false}', other: 1 }, true, []],
    ['no messaging record', { action: toast }, false, []],
    ['a ghost push', { action: toast, itbl: '{"isGhostPush":true}' }, false, []],
    ['a broken text', { ...push('a'), aps: '{' }, false, ['Error parsing payload from iterable notification']],
    ['no record', 5, false, ['Error parsing payload from iterable notification']],
    ['a payload inside its action', push('a', { action: toast }), false, ['Error parsing action out of iterable payload']],
    ['an unknown action', push('a', { type: 'dance' }), true, ['A notification was sent to a device without a valid action']],
  ])('reads a payload with %s', async (_what, payload, isGiven, reports) => {
    receiveLocalPush(payload);
    expect(Boolean(await lastPush())).toBe(isGiven);
    expect(reported()).toEqual(expect.arrayContaining(reports));
    // An empty list is contained in any list, so the check above would let unexpected reports
    // pass.
    if (reports.length === 0) expect(reported()).toEqual([]);
  });
});

describe('handling a push', () => {
  beforeAll(() => resolveAppGuardChecks(true));

  test('each push is handled once, also when a second listener hears of it meanwhile', async () => {
    let finish = () => {};
    // Keeps the first handling unfinished until finish is called, so the second call arrives in
    // the middle of it.
    route.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
    // Not awaited here, because it cannot end before finish is called.
    const first = checkAndHandleNotification(push('a'));
    await checkAndHandleNotification(push('a'));
    finish();
    await first;
    expect(route).toHaveBeenCalledTimes(1);

    // The replaced route marks nothing, so the id is set by hand to cover a push that comes again
    // after the first handling has ended.
    iterableService.setLastHandledMessageId('a');
    await checkAndHandleNotification(push('a'));
    expect(route).toHaveBeenCalledTimes(1);
  });

  test('a push that could not run is not marked as handled', async () => {
    // The route succeeds but runs no action, so the id stays unmarked and both calls get through.
    await checkAndHandleNotification(push('a'));
    await checkAndHandleNotification(push('a'));
    expect(route).toHaveBeenCalledTimes(2);
  });

  test('a failure is reported and takes the loading overlay away', async () => {
    route.mockRejectedValueOnce(new Error('No answer'));
    await checkAndHandleNotification(push('a'));
    expect(reported()).toEqual(['No answer']);
    expect(setAppLoadingAsync).toHaveBeenLastCalledWith(false);
  });

  test('a push without a proper id is refused, and so is a list of actions', async () => {
    await checkAndHandleNotification(push(7));
    expect(route).not.toHaveBeenCalled();
    expect(reported()).toEqual(['Current notification message id is not a string']);
    // The list holds the same action that is accepted alone on the next line, so it is refused
    // only for being a list.
    expect(checkAppAction([toast], push('a', [toast]), 'unknown')).toBe(false);
    expect(checkAppAction(toast, push('a'), 'unknown')).toBe(true);
  });
});
