import { renderHook } from '@testing-library/react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { hasSession } from '#/base/session/session';
import { resolveAppGuardChecks, startState } from '#/base/signals';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { links } from '#/platform/links';

import { appLifecycleService } from '../lifecycle/appLifecycleService';
import { handleActionFromBranchParams, useDeepLinks, waitForBranchOnOpenComplete } from './deepLinks';
import { actionMetaFromBranchParams } from './linkAction';

jest.mock('#/analytics/errors');
jest.mock('#/analytics/events');
jest.mock('#/base/session/session');

const openSaved = { type: 'navigate', payload: { routeName: 'Saved' } };
const asParam = (action: unknown) => encodeURIComponent(btoa(JSON.stringify(action)));

const takeOver = jest.spyOn(appLifecycleService, 'reloadUserAndNavigateFromDeepLink');

beforeEach(async () => {
  jest.clearAllMocks();
  takeOver.mockResolvedValue();
  jest.mocked(hasSession).mockResolvedValue(true);
  resolveAppGuardChecks(true);
  startState.hasFailedAppGuardChecks = false;
  await AppAsyncStorage.removeItem(APP_STORAGE_KEYS.storedAppAction);
});

test.each([
  ['an encoded action', { encAppAction: asParam(openSaved), appAction: '{}' }, openSaved],
  ['a wrapped one', { encAppAction: asParam({ action: [openSaved] }) }, [openSaved]],
  ['a plain one', { appAction: JSON.stringify(openSaved) }, openSaved],
  ['one in an address', { '+non_branch_link': `zorvane://open?encAppAction=${asParam(openSaved)}` }, openSaved],
  ['the way back from the sign-in page', { '+non_branch_link': 'zorvane://auth?code=12' }, null],
  ['a reset link without an e-mail', { '+non_branch_link': 'https://a.b/reset-password?code=12&email=' }, null],
  ['an ordinary open', {}, null],
])('%s', (_case, params, appAction) => {
  expect(actionMetaFromBranchParams(params).appAction).toEqual(appAction);
  expect(trackError).not.toHaveBeenCalled();
});

test.each([[{ encAppAction: 'b%ken' }], [{ appAction: '{' }], [{ '+non_branch_link': 'a?encAppAction=e30&b=1' }]])(
  'what can’t be read is reported: %j',
  (params) => {
    expect(actionMetaFromBranchParams(params)).toEqual({ appAction: null });
    expect(trackError).toHaveBeenCalledWith('Error opening deep link', expect.anything());
  },
);

test('a link that comes while the version check has failed waits for an open with a session', async () => {
  startState.hasFailedAppGuardChecks = true;
  expect(await handleActionFromBranchParams({ appAction: JSON.stringify(openSaved) })).toBe(false);
  startState.hasFailedAppGuardChecks = false;

  jest.mocked(hasSession).mockResolvedValue(false);
  expect(await handleActionFromBranchParams({})).toBe(false);
  expect(takeOver).not.toHaveBeenCalled();

  jest.mocked(hasSession).mockResolvedValue(true);
  expect(await handleActionFromBranchParams({})).toBe(true);
  expect(takeOver).toHaveBeenCalledWith(openSaved);
  expect(await handleActionFromBranchParams({})).toBe(false);
});

test('start-up waits 8 s for the first open, and of two opens within 5 s only the first counts', async () => {
  jest.useFakeTimers();
  jest.spyOn(links, 'subscribe').mockImplementationOnce(() => () => {});
  const { unmount } = renderHook(useDeepLinks);
  jest.advanceTimersByTime(8000);
  expect(await waitForBranchOnOpenComplete()).toBe(false);
  unmount();

  renderHook(useDeepLinks);
  const open = () => links.openURL(`zorvane://open?encAppAction=${asParam(openSaved)}`);
  for (const pause of [0, 3000, 2000]) {
    jest.advanceTimersByTime(pause);
    open();
  }
  await jest.advanceTimersByTimeAsync(0);
  expect(takeOver).toHaveBeenCalledTimes(2);
  expect(logEvent).toHaveBeenCalledWith('user-handleDeepLink', expect.objectContaining({ nonBranchLink: true }));
});
