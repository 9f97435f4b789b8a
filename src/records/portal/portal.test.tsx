import { act, screen, waitFor } from '@testing-library/react-native';

import * as cognitoSession from '#/base/session/cognitoSession';
import { navigationService } from '#/navigation/navigationService';
import { demoOrigin } from '#/platform/buildSettings';
import { localEvents } from '#/platform/localEvents';
import { backend, press, signIn } from '#/app/testScreens';

import { arriveAt, currentRoute, hearFromPage, lastWebView, openRecordsPage } from '../testing';

jest.mock('#/platform/webView', () => ({ WebView: jest.fn(() => null) }));

const issuer = 'https://records.example.org/r4?site=a b&unit=1+2#main';
const launchAddress = `${demoOrigin()}/api/smart-auth/patient/launch?${new URLSearchParams({ iss: issuer })}`;

const session = { accessToken: 'access', idToken: 'id', refreshToken: 'refresh' };
const headers = { 'x-cog-access-token': 'access', 'x-cog-id-token': 'id', 'x-cog-refresh-token': 'refresh' };

const report = (message: object, pageAddress?: string) => hearFromPage(JSON.stringify(message), pageAddress);

test.each([
  ['authorization-success', 'SmartAuthSuccess', 'Records synced'],
  ['authorization-denied', 'SmartAuthDenied', 'Access denied'],
  ['authorization-expired', 'SmartAuthTimedOut', 'Session timed out'],
  ['authorization-error', 'SmartAuthUnknownError', 'Unknown error'],
  ['something-else', 'SmartAuthUnknownError', 'Unknown error'],
] as const)('"%s" opens %s', async (eventType, screenName, title) => {
  jest.spyOn(cognitoSession, 'currentSession').mockResolvedValue(session);
  openRecordsPage('SmartAuthWebview', { issuer });
  await waitFor(() => expect(lastWebView()?.source).toEqual({ uri: launchAddress, headers }));
  await report({ eventType: 'authorization-success' }, 'https://portal.example.org/sign-in');
  await hearFromPage('no JSON');
  expect(currentRoute()).toBe('SmartAuthWebview');

  await report({ eventType: 'retry-no-user-id', code: 'a+/=' });
  const address = `${demoOrigin()}/api/smart-auth/patient/auth?code=a%2B%2F%3D`;
  await waitFor(() => expect(lastWebView()?.source).toEqual({ uri: address, headers }));

  await report({ eventType });
  await arriveAt(screenName);
  screen.getByText(title);
  if (screenName === 'SmartAuthSuccess') return;
  await press('Try Again');
  await arriveAt('SmartAuthWebview');
  await waitFor(() => expect(lastWebView()?.source).toEqual({ uri: launchAddress, headers }));
});

test('the list of hospitals says that it loads, and can be asked for again', async () => {
  await signIn();
  backend.switches.fail({ path: '/smart-auth/endpoints', status: 500, times: 4, delayMilliseconds: 50 });
  openRecordsPage('SmartAuthConfirmConnection');
  await press('PortalPicker');
  screen.getByLabelText('Loading');
  await press('Try Again');
  await press('Cedar Hill Hospital');
  screen.getByLabelText('Institution, Cedar Hill Hospital');
});

test('who has left the portal while it was opening is not called back by its failure', async () => {
  let fail: (error: Error) => void = () => {};
  jest.spyOn(cognitoSession, 'currentSession').mockReturnValue(new Promise((_resolve, reject) => (fail = reject)));
  openRecordsPage('SmartAuthConfirmConnection');
  await arriveAt('SmartAuthConfirmConnection');
  act(() => navigationService.navigationRef.navigate('SmartAuthWebview', { issuer }));
  await arriveAt('SmartAuthWebview');
  await press('BackButton');
  await arriveAt('SmartAuthConfirmConnection');
  await act(async () => fail(new Error('offline')));
  expect(currentRoute()).toBe('SmartAuthConfirmConnection');
});

test('who signed in with a mailed code, which opens no portal, is told so', async () => {
  jest.restoreAllMocks();
  await signIn();
  localEvents.errors.length = 0;
  openRecordsPage('SmartAuthWebview', { issuer });
  await arriveAt('SmartAuthUnknownError');
  expect(localEvents.errors).toHaveLength(1);
});
