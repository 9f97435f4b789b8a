import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text, TextInput } from 'react-native';

import { cleanupQueryClient } from '#/base/queries/queryClient';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';
import { showAlert } from '#/platform/alerts';
import { linkOpener } from '#/platform/linkOpener';
import { permissions } from '#/platform/permissions';

import { notificationsPermissionsCheck, type NotificationsPermissionsRequestParams } from './notificationsPermission';
import { NotificationsPermissionsRequest } from './NotificationsPermissionsRequest';

jest.mock('#/platform/alerts', () => ({ showAlert: jest.fn() }));

const check = jest.spyOn(permissions, 'check');
const request = jest.spyOn(permissions, 'request').mockResolvedValue('denied');
const routes = () => navigationService.navigationRef.getRootState()?.routes.map(({ name }) => name);
const openHistory = { type: 'NAVIGATE', payload: { name: 'NotificationsCenter' } } as const;

beforeEach(async () => {
  check.mockResolvedValue('denied');
  await AppAsyncStorage.removeItem(APP_STORAGE_KEYS.enableNotificationsAttempted);
});
afterAll(cleanupQueryClient);

async function askFor(params: NotificationsPermissionsRequestParams, below = <TextInput testID="Draft" />) {
  renderScreen(below, {
    screens: { NotificationsPermissionsRequest, NotificationsCenter: () => <Text>History</Text> },
  });
  navigationService.onReady();
  await act(async () => void (await notificationsPermissionsCheck(params)));
}

test('with pushes allowed, people go on at once', async () => {
  check.mockResolvedValue('granted');
  await askFor({ afterEnableNavAction: openHistory });
  expect(routes()).toEqual(['Profile', 'NotificationsCenter']);
});

test('the phone asks once, and whatever the answer, the request screen is gone afterwards', async () => {
  await askFor({ bodyText: 'Get alerted.', afterEnableNavAction: openHistory });
  screen.getByText('Get alerted.');
  const draft = screen.getByTestId('Draft', { includeHiddenElements: true });
  fireEvent.press(screen.getByTestId('YesNowButton'));
  await waitFor(() => expect(routes()).toEqual(['Profile', 'NotificationsCenter']));
  expect(request).toHaveBeenCalledTimes(1);
  // The page below is still the one that people were writing on.
  expect(screen.getByTestId('Draft', { includeHiddenElements: true })).toBe(draft);

  const openSettings = jest.spyOn(linkOpener, 'openSettings').mockResolvedValue();
  await askFor({ afterEnableNavAction: openHistory });
  fireEvent.press(screen.getByTestId('YesNowButton'));
  await waitFor(() => expect(showAlert).toHaveBeenCalled());
  expect(request).toHaveBeenCalledTimes(1);
  expect(routes()).toEqual(['Profile', 'NotificationsPermissionsRequest']);
  jest.mocked(showAlert).mock.calls[0]?.[0].buttons?.[0]?.onPress?.();
  await waitFor(() => expect(routes()).toEqual(['Profile', 'NotificationsCenter']));
  expect(openSettings).toHaveBeenCalled();
});

test('people come back to the tab that they were on', async () => {
  const { Navigator, Screen } = createBottomTabNavigator();
  check.mockResolvedValueOnce('granted');
  await askFor({}, <Navigator>{['Home', 'Tracker'].map((name) => <Screen key={name} name={name} component={Text} />)}</Navigator>);
  fireEvent.press(screen.getByText('Tracker'));
  await act(async () => void (await notificationsPermissionsCheck({ afterEnableNavAction: openHistory })));
  fireEvent.press(screen.getByTestId('YesNowButton'));
  await waitFor(() => expect(routes()).toEqual(['Profile', 'NotificationsCenter']));
  act(() => navigationService.navigationRef.goBack());
  expect(navigationService.navigationRef.getCurrentRoute()?.name).toBe('Tracker');
});

test('people may say no, or go back when the page has a header for it', async () => {
  await askFor({});
  fireEvent.press(screen.getByTestId('NotNowButton'));
  await waitFor(() => expect(routes()).toEqual(['Profile']));

  await askFor({ enableHeaderBackButton: true });
  expect(screen.queryByTestId('NotNowButton')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  await waitFor(() => expect(routes()).toEqual(['Profile']));
});
