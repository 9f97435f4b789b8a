/*
 * Renders the bell and the message history against a demo backend that runs for the whole file, so
 * lists, counts and sign-in go through real requests. Before each test the query cache, the
 * recorded events and the stored viewed flag are reset and a fresh session is opened, because the
 * tests share all of these. Only the permission check and the running of actions are replaced
 * throughout.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { cleanupQueryClient, getQueryData } from '#/base/queries/queryClient';
import { clearTokens, setInitialAuthTokens } from '#/base/session/emailCodeTokens';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { renderScreen } from '#/design/testing';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import { demoOrigin } from '#/platform/buildSettings';
import { localEvents } from '#/platform/localEvents';
import { permissions } from '#/platform/permissions';

import { startDemoBackend, type DemoBackend } from '../../demo/server';
import { NotificationsHistory } from './NotificationsHistory';
import { TopRightTabBarIcon } from './TopRightTabBarIcon';

// Pressing a message then only records the call, and no action navigates away in the middle of a
// test.
jest.mock('#/navigation/actions/executeAction', () => ({ executeAction: jest.fn(async () => {}) }));

let backend: DemoBackend;
const arePushesAllowed = jest.spyOn(permissions, 'check');
/**
 * Reads the count from the query cache, so it can be checked even while no badge shows it.
 */
const unreadCount = () => getQueryData(['notificationsHistoryUnreadCount']);

/**
 * Goes through the real code sign-in: the backend puts the mail in its mailbox, and the code is
 * read from the first entry there.
 */
async function signIn() {
  const email = 'patient@example.com';
  await apiClient.post('/magic-auth/request-email', { email, codeChallenge: 'test' });
  const { data } = await apiClient.post('/magic-auth/auth', { email, emailCode: backend.mailbox.mails[0]?.code });
  setInitialAuthTokens(data.accessToken, data.refreshToken);
}

beforeAll(async () => {
  // The backend has to listen on the port of the demo origin.
  backend = await startDemoBackend({ port: Number(new URL(demoOrigin()).port), quiet: true });
});
beforeEach(async () => {
  await cleanupQueryClient();
  arePushesAllowed.mockResolvedValue('granted');
  // Emptied in place, since the recorder and the tests hold the same array.
  localEvents.events.length = 0;
  await AppAsyncStorage.setBoolean(APP_STORAGE_KEYS.hasViewedNotificationsHistory, false);
  await signIn();
});
afterAll(async () => {
  await cleanupQueryClient();
  await backend.stop();
});

/**
 * The words after the comma are in the bell's name only while the badge is shown; without it the
 * name is just "Notifications".
 */
const badge = () => screen.findByRole('button', { name: 'Notifications, new messages' });

test('the bell tells of unread messages until the history has been opened', async () => {
  renderScreen(<TopRightTabBarIcon />, { screens: { NotificationsCenter: NotificationsHistory } });
  await badge();
  act(() => navigationService.navigationRef.navigate('NotificationsCenter'));
  await screen.findByText('Welcome to Zorvane');
  // The bell now lies beneath the history, so hidden elements are searched too. Otherwise the
  // query could give null while the badge was still there.
  await waitFor(() =>
    expect(screen.queryByRole('button', { name: 'Notifications, new messages', includeHiddenElements: true })).toBeNull(),
  );
});

test('without the permission there is no badge, and the bell asks for it first', async () => {
  arePushesAllowed.mockResolvedValue('denied');
  renderScreen(<TopRightTabBarIcon />, { screens: { NotificationsPermissionsRequest: () => <Text>May we?</Text> } });
  navigationService.onReady();
  // With two unread messages already loaded, the plain name on the next line shows that the
  // permission, not an empty count, keeps the badge away.
  await waitFor(() => expect(unreadCount()).toBe(2));
  fireEvent.press(screen.getByRole('button', { name: 'Notifications' }));
  await screen.findByText('May we?');
  expect(navigationService.navigationRef.getCurrentRoute()?.params).toMatchObject({ enableHeaderBackButton: true });
});

test('a tap marks a message as read, lowers the count once and runs its action', async () => {
  renderScreen(
    <>
      <TopRightTabBarIcon />
      <NotificationsHistory />
    </>,
  );
  // Both patterns are tied to the start of the name, so the one for read messages cannot match a
  // name that still begins with "Unread".
  const unread = /^Unread, A list for your next appointment/;
  const read = /^A list for your next appointment/;
  await waitFor(() => expect(unreadCount()).toBe(2));
  fireEvent.press(await screen.findByRole('button', { name: unread }));
  // Checked without waiting: the cached count has to fall from 2 to 1 with the press itself, not
  // after an answer from the backend.
  expect(unreadCount()).toBe(1);
  expect(executeAction).toHaveBeenCalledWith(expect.objectContaining({ type: 'navigatePush' }), {
    additionalPayloadParams: { isNotificationPayload: true },
  });
  expect(localEvents.events.at(-1)).toMatchObject({
    name: 'InAppNotification-Notification-Click',
    properties: { data: { timestamp: '40 minutes ago', source: 'notifications_history' } },
  });

  // The second press finds the message already read, so the count stays at 1 instead of falling to
  // 0.
  fireEvent.press(await screen.findByRole('button', { name: read }));
  expect(unreadCount()).toBe(1);
});

test('a failed fetch can be repeated', async () => {
  // Rejects every request until it is restored, so a repeat made by the query itself would fail as
  // well.
  const request = jest.spyOn(apiClient, 'get').mockRejectedValue(new Error('Network Error'));
  renderScreen(<NotificationsHistory />);
  const retry = await screen.findByRole('button', { name: 'Try Again' }, { timeout: 5000 });
  // Has to come before the press, or the repeated fetch would fail like the first.
  request.mockRestore();
  fireEvent.press(retry);
  await screen.findByText('Welcome to Zorvane');
});

test('a message without words hides none of the others', async () => {
  const { data } = await apiClient.get<object[]>('/messages/list');
  // Puts an entry without any text and a null ahead of the real messages, so a list that stopped
  // at the first bad entry would show nothing.
  backend.switches.fail({ path: '/messages/list', body: [{ id: 99, status: 'UNREAD' }, null, ...data] });
  renderScreen(<NotificationsHistory />);
  await screen.findByText('Welcome to Zorvane');
});

test('people who are signed out have no messages', async () => {
  clearTokens();
  renderScreen(<NotificationsHistory />);
  await screen.findByText('Here you will see latest news on:');
  screen.getByText('• treatment options');
});
