import { waitFor } from '@testing-library/react-native';

import { currentAuthenticationType, finishSocialSignIn, loginWithSocialProvider } from '#/auth/identity/cognito';
import { authHub, type HubMessage } from '#/auth/identity/hub';
import { cleanupQueryClient } from '#/base/queries/queryClient';
import { AmplifyAsyncStorage } from '#/base/session/AmplifyAsyncStorage';
import { getPendingAuthMethod, updatePendingAuthMethod } from '#/base/session/pendingMethods';
import { hasSession } from '#/base/session/session';
import { asyncStore } from '#/platform/asyncStore';
import { demoOrigin } from '#/platform/buildSettings';
import { inAppBrowser } from '#/platform/inAppBrowser';
import { linkOpener } from '#/platform/linkOpener';
import { localEvents } from '#/platform/localEvents';

import { startDemoBackend, type DemoBackend } from '../../../demo/server';

jest.mock('#/design/feedback/appLoading', () => ({ setAppLoadingAsync: jest.fn() }));

let backend: DemoBackend;
const events: HubMessage['payload'][] = [];
authHub.listen(({ payload }) => events.push(payload));

beforeAll(async () => {
  backend = await startDemoBackend({ port: Number(new URL(demoOrigin()).port), quiet: true });
});
beforeEach(async () => {
  events.length = 0;
  await AmplifyAsyncStorage.removeAll();
  updatePendingAuthMethod('Google');
});
afterAll(async () => {
  await cleanupQueryClient();
  await backend.stop();
});

/** Fills in the hosted page and gives the address that it leads back to. */
async function chooseOnHostedPage(address: string, email: string): Promise<string> {
  const form = new URL(address).searchParams;
  form.set('email', email);
  const answer = await fetch(`${demoOrigin()}/login`, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: form.toString(),
    redirect: 'manual',
  });
  return answer.headers.get('location') ?? '';
}

const back = async (address: string, email: string) => ({
  type: 'success',
  url: await chooseOnHostedPage(address, email),
});

test('signs in on the hosted page', async () => {
  jest.spyOn(inAppBrowser, 'isAvailable').mockResolvedValue(true);
  const openAuth = jest.spyOn(inAppBrowser, 'openAuth').mockImplementation((address) => back(address, 'robin@example.com'));
  await loginWithSocialProvider('Google');
  expect(events.map(({ event }) => event)).toEqual(['parsingCallbackUrl', 'cognitoHostedUI', 'signIn']);
  expect(await hasSession()).toBe(true);
  expect(await currentAuthenticationType()).toBe('Google');
  expect(openAuth).toHaveBeenCalledWith(expect.any(String), 'zorvane://com.zorvane.app/auth');
});

test('a sign-in ends well though the phone has ended the app meanwhile', async () => {
  jest.spyOn(inAppBrowser, 'isAvailable').mockResolvedValue(true);
  const openAuth = jest.spyOn(inAppBrowser, 'openAuth').mockReturnValue(new Promise(() => {}));
  void loginWithSocialProvider('Google');
  await waitFor(() => expect(openAuth).toHaveBeenCalled());
  const [address = ''] = openAuth.mock.lastCall ?? [];
  expect(new URL(address).searchParams.get('prompt')).toBe('select_account');

  const returnAddress = await chooseOnHostedPage(address, 'robin@example.com');
  await finishSocialSignIn(returnAddress);
  expect(events.map(({ event }) => event)).toEqual(['parsingCallbackUrl', 'cognitoHostedUI', 'signIn']);
  expect(await hasSession()).toBe(true);

  // Each return counts once.
  await finishSocialSignIn(returnAddress);
  expect(events).toHaveLength(3);
});

test('signs in through the system browser where there is no other', async () => {
  jest.spyOn(inAppBrowser, 'isAvailable').mockResolvedValue(false);
  const signIn = loginWithSocialProvider('SignInWithApple');
  await waitFor(() => expect(localEvents.openedAddresses).toHaveLength(1));
  const [address = ''] = localEvents.openedAddresses;
  await linkOpener.openURL(await chooseOnHostedPage(address, 'kim@example.com'));
  await signIn;
  expect(await currentAuthenticationType()).toBe('Apple');
});

test.each([
  ['is left', async () => ({ type: 'cancel' }), []],
  ['refuses an address of another method', (address: string) => back(address, 'patient@example.com'), ['parsingCallbackUrl', 'cognitoHostedUI_failure']],
])('signs nobody in when the hosted page %s', async (_case, openAuth, expected) => {
  jest.spyOn(inAppBrowser, 'isAvailable').mockResolvedValue(true);
  jest.spyOn(inAppBrowser, 'openAuth').mockImplementation(openAuth);
  await loginWithSocialProvider('Google');
  expect(events.map(({ event }) => event)).toEqual(expected);
  expect(await hasSession()).toBe(false);
  if (expected.length === 0) expect(getPendingAuthMethod()).toBe(null);
  else expect(String(events[1]?.data)).toContain('EmailAlreadyInUse');
});

describe('the items of the identity client', () => {
  const mirrored = '@MemoryStorage:key';

  test('are mirrored, both copies encrypted', async () => {
    AmplifyAsyncStorage.setItem('key', 'a token');
    AmplifyAsyncStorage.setItem('key', '');
    AmplifyAsyncStorage.clear();
    expect(AmplifyAsyncStorage.getItem('key')).toBe('a token');
    expect(await asyncStore.getItem(mirrored)).toMatch(/^sealed:/);
    AmplifyAsyncStorage.removeItem('key');
    expect(await asyncStore.getItem(mirrored)).toBe(null);
  });

  test('come back from the mirror, also those that an earlier version left in clear', async () => {
    await asyncStore.setItem(mirrored, 'a token');
    await AmplifyAsyncStorage.sync();
    expect(AmplifyAsyncStorage.getItem('key')).toBe('a token');
    await waitFor(async () => expect(await asyncStore.getItem(mirrored)).toMatch(/^sealed:/));
    AmplifyAsyncStorage.clear();
    await AmplifyAsyncStorage.sync();
    expect(AmplifyAsyncStorage.getItem('key')).toBe('a token');
  });
});
