import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { prefetchQuery } from '#/base/queries/queryClient';
import { answerOf } from '#/base/testing';
import { MINUTE_MILLIS } from '#/base/time';
import { renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';

import { getAnswer } from '../home/useSectionQuery';
import { Resources } from './Resources';

let title: string | undefined;
const get = jest.spyOn(apiClient, 'get').mockImplementation(async () => {
  if (!title) throw new Error('No answer');
  return answerOf({ orderedContent: [{ type: 'titleRow', title }, 7] });
});
jest.spyOn(apiClient, 'post').mockResolvedValue(answerOf(''));

const { navigationRef } = navigationService;
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

beforeEach(() => {
  jest.useFakeTimers();
  get.mockClear();
  title = 'Start here';
});

async function open() {
  renderScreen(<Resources />, { route: 'Discover', screens: { Saved: () => <Text>Saved</Text> } });
  await pass(5000);
}

async function comeBackAfter(minutes: number) {
  act(() => navigationRef.navigate('Saved'));
  await pass(minutes * MINUTE_MILLIS);
  act(() => navigationRef.goBack());
  await pass(100);
}

test('a visit brings the page up to date once five minutes have passed', async () => {
  await prefetchQuery(['resources'], () => getAnswer('/resources/componentOrder'));
  await open();
  expect(screen.getByText('Start here')).toBeOnTheScreen();
  await comeBackAfter(4);
  expect(get).toHaveBeenCalledTimes(1);

  title = 'New today';
  await comeBackAfter(2);
  expect(get).toHaveBeenCalledTimes(2);
  expect(screen.getByText('New today')).toBeOnTheScreen();
});

test('an error stays until the next answer has come', async () => {
  title = undefined;
  await open();
  title = 'Start here';
  fireEvent.press(screen.getByText('Try Again'));
  expect(screen.getByText('Try Again')).toBeOnTheScreen();
  await pass(100);
  expect(screen.getByText('Start here')).toBeOnTheScreen();
});
