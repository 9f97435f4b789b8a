import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { apiClient } from '#/base/api/apiClient';
import { startIdentityEpoch } from '#/base/api/identityEpoch';
import { refetchQueries } from '#/base/queries/queryClient';
import { setLoggedInUserId } from '#/base/session/loggedInUser';
import { answerOf } from '#/base/testing';
import { displayModalAsync } from '#/design/modal/modalService';
import { displayToastAsync } from '#/design/toast/toastService';
import { showAlert } from '#/platform/alerts';

import { navigationService } from '../navigationService';
import { executeAction, handleAppAction } from './executeAction';

jest.mock('#/analytics/errors');
jest.mock('#/analytics/events');
jest.mock('#/base/api/apiClient', () => ({ apiClient: { post: jest.fn() } }));
jest.mock('#/base/queries/queryClient', () => ({ refetchQueries: jest.fn(async () => {}) }));
jest.mock('#/design/modal/modalService', () => ({ displayModalAsync: jest.fn(async () => {}) }));
jest.mock('#/design/toast/toastService', () => ({ displayToastAsync: jest.fn(async () => {}) }));
jest.mock('#/platform/alerts');

const toast = (message: string, requiresVersionGt?: string) => ({
  type: 'toast',
  payload: { message },
  requiresVersionGt,
});

/** What the person has seen, in order: toasts and pages. */
let seen: unknown[];

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  seen = [];
  jest
    .mocked(displayToastAsync)
    .mockImplementation(async (request) => void seen.push(Object(request).message ?? request));
  jest
    .spyOn(navigationService, 'dispatchWithAction')
    .mockImplementation(async (action) => void seen.push(Object(action).payload.name));
  jest.spyOn(navigationService, 'navigateWithAction').mockImplementation(async (target) => void seen.push(target));
  jest.mocked(apiClient.post).mockResolvedValue(answerOf(''));
  setLoggedInUserId(1);
});

describe('the app, version 6.0.0', () => {
  const prompt = 'AppUpdateRequiredPrompt';
  test.each([
    ['an action without a version', toast('a'), ['a']],
    ['one for older apps', toast('a', '5.10.21'), ['a']],
    ['one for newer apps', toast('a', '6.0.0'), [prompt]],
    ['a list with one for newer apps', [toast('a', '1.0.0'), toast('b', '9.0.0')], [prompt]],
    ['an unknown kind in a list', [toast('a'), { type: 'fly' }, toast('b')], ['a', prompt, 'b']],
    ['nothing', undefined, [prompt]],
    ['a version that is none', toast('a', 'soon'), []],
    ['a list with something else in it', [toast('a'), null], []],
  ])('%s', async (_case, action, outcome) => {
    await executeAction(action);
    expect(seen).toEqual(outcome);
  });
});

test('a failure ends the list and is reported once', async () => {
  const failure = new Error('no connection');
  jest.mocked(apiClient.post).mockRejectedValue(failure);
  await executeAction([toast('a'), { type: 'actionableEvent', payload: { eventName: 'seen' } }, toast('b')]);
  expect(seen).toEqual(['a']);
  expect(jest.mocked(trackError).mock.calls).toEqual([[failure]]);
});

test.each([
  [{ interval: 2000, duration: 10_000 }, 6],
  [{ interval: 0, duration: 10_000 }, 1],
  [{ interval: 'often' }, 1],
])('polling with %j fetches %i times', async (pollingRefetch, times) => {
  await executeAction({ type: 'refetchQueries', payload: { queryKeys: ['home'], pollingRefetch } });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(refetchQueries).toHaveBeenCalledTimes(times);
  expect(trackError).toHaveBeenCalledTimes(times === 1 ? 1 : 0);
});

test('polling ends at logout', async () => {
  await executeAction({
    type: 'refetchQueries',
    payload: { queryKeys: ['home'], pollingRefetch: { interval: 2000, duration: 10_000 } },
  });
  await jest.advanceTimersByTimeAsync(2000);
  startIdentityEpoch();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(refetchQueries).toHaveBeenCalledTimes(2);
  expect(jest.getTimerCount()).toBe(0);
});

test.each([
  [{ type: 'medication', userMedicationId: '42' }, [{ type: 'medication', userMedicationId: 42 }]],
  [{ type: 'medication' }, []],
  [{ type: 'medication', userMedicationId: '' }, []],
  [{ type: 'moodTracker', deferWhileOnRoutes: [] }, [{ type: 'moodTracker' }]],
  [{ type: 'surprise' }, []],
])('the modal %j', async (payload, requests) => {
  await executeAction({ type: 'modal', payload });
  expect(jest.mocked(displayModalAsync).mock.calls).toEqual(requests.map((request) => [request]));
  expect(trackError).toHaveBeenCalledTimes(requests.length === 0 ? 1 : 0);
});

test.each(['Cancel', 'Confirm'])(
  'the deletion of the account is asked for after "%s" only if confirmed',
  async (answer) => {
    const done = executeAction([
      { type: 'actionableEvent', payload: { eventName: 'deleteAccount' } },
      toast('We are on it'),
    ]);
    await jest.advanceTimersByTimeAsync(0);
    expect(apiClient.post).not.toHaveBeenCalled();

    const [alert] = jest.mocked(showAlert).mock.calls[0] ?? [];
    expect(alert?.title).toBe('Request Account Deletion');
    alert?.buttons?.find(({ text }) => text === answer)?.onPress?.();
    await done;
    expect(apiClient.post).toHaveBeenCalledTimes(answer === 'Confirm' ? 1 : 0);
    expect(seen).toEqual(answer === 'Confirm' ? ['We are on it'] : []);
    expect(trackError).not.toHaveBeenCalled();
  },
);

describe('from a push, a link or the routing', () => {
  const modal = (type: string) => ({ type: 'modal', payload: { type, userMedicationId: 7 } });

  test('an action tells where it comes from', async () => {
    await handleAppAction({ action: { type: 'navigate', payload: { routeName: 'Saved', params: { a: 1 } } } }, true);
    expect(seen).toEqual([{ routeName: 'Saved', params: { a: 1, fromNotificationOrDeepLink: true } }]);
  });

  test('the reminder to take a medication wins over the question for the mood', async () => {
    await handleAppAction([modal('moodTracker'), modal('medication')]);
    expect(jest.mocked(displayModalAsync).mock.calls).toEqual([[{ type: 'medication', userMedicationId: 7 }]]);
  });

  test('nothing runs for someone who is signed out, not even an event', async () => {
    setLoggedInUserId(null);
    await handleAppAction([{ type: 'analyticsEvent', payload: { eventName: 'opened' } }, toast('a')], true);
    expect(logEvent).not.toHaveBeenCalled();
    expect(seen).toEqual([]);
  });

  test.each([
    ['not detected as valid', { action: [toast('a')] }],
    ['valid but not executed', toast('a', 'soon')],
  ])('what is %s is reported', async (outcome, action) => {
    await handleAppAction(action);
    expect(seen).toEqual([]);
    expect(jest.mocked(trackError).mock.calls.map(([error]) => String(error))).toEqual([
      expect.stringContaining(outcome),
    ]);
  });
});
