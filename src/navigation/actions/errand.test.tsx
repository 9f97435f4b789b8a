import { act, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { setLoggedInUserId } from '#/base/session/loggedInUser';
import { answerOf } from '#/base/testing';
import { ErrandSign } from '#/design/feedback/ErrandSign';
import { renderScreen } from '#/design/testing';

import { getCurrentRoute } from '../currentRoute';
import { navigationService } from '../navigationService';
import { executeAction } from './executeAction';

const { navigationRef } = navigationService;
const open = (routeName: string, params = {}) => ({ type: 'navigate', payload: { routeName, params } });
const slow = { type: 'actionableEvent', payload: { eventName: 'seen' } };
const reset = { type: 'navigate', payload: { type: 'RESET', payload: { routes: [{ name: 'Feedback' }] } } };
const toast = { type: 'toast', payload: { message: 'Done' } };
const Page = () => <Text>A page</Text>;

let answer: () => void;

beforeEach(() => {
  setLoggedInUserId(1);
  jest.spyOn(apiClient, 'post').mockImplementation(
    () => new Promise((resolve) => (answer = () => resolve(answerOf('')))),
  );
  const screens = { StaticContent: Page, Feedback: Page, Saved: Page };
  renderScreen(<Text>Home</Text>, { route: 'Profile', screens, overlays: <ErrandSign /> });
  navigationService.onReady();
  act(() => navigationRef.navigate('StaticContent', { target: 'a' }));
});

const stay = () => {};
const goOn = () => navigationRef.navigate('Feedback');
const goBack = () => navigationRef.goBack();
const readOn = () => navigationRef.navigate('StaticContent', { target: 'b' });

test.each([
  ['stays', stay, [slow, open('Saved')], 'Saved'],
  ['goes on', goOn, [slow, open('Saved')], 'Feedback'],
  ['goes back', goBack, [slow, open('Saved')], 'Profile'],
  ['reads another article', readOn, [slow, open('Saved')], 'StaticContent'],
  ['goes on', goOn, [slow, { type: 'navigateBack' }], 'Feedback'],
  ['goes on', goOn, [slow, { type: 'navigatePush', payload: { routeName: 'Saved' } }], 'Feedback'],
  ['stays where the list itself has led', stay, [open('Feedback'), slow, open('Saved')], 'Saved'],
  ['stays where a reset has led', stay, [reset, slow, open('Saved')], 'Saved'],
  ['leaves where a reset has led', readOn, [reset, slow, open('Saved')], 'StaticContent'],
  ['leaves where the list itself has led', goBack, [open('Feedback'), slow, open('Saved')], 'StaticContent'],
])('who %s (%#)', async (_what, move, actions, route) => {
  const done = executeAction([...actions, toast]);
  await waitFor(() => expect(apiClient.post).toHaveBeenCalled());
  act(move);
  answer();
  await act(() => done);
  expect(getCurrentRoute()?.name).toBe(route);
});

test('a page that closes itself when it runs an action is still led on from', async () => {
  const done = executeAction([slow, open('Saved')]);
  act(goBack);
  await waitFor(() => expect(apiClient.post).toHaveBeenCalled());
  answer();
  await act(() => done);
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['Profile', 'Saved']);
});

test('who waits sees that, and nobody else', async () => {
  const done = executeAction([slow]);
  await screen.findByTestId('ErrandSign');
  act(goOn);
  expect(screen.queryByTestId('ErrandSign')).toBeNull();
  act(goBack);
  await screen.findByTestId('ErrandSign');
  answer();
  await act(() => done);
  expect(screen.queryByTestId('ErrandSign')).toBeNull();
});
