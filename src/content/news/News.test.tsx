import { act, fireEvent, screen } from '@testing-library/react-native';

import { apiClient } from '#/base/api/apiClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { localEvents } from '#/platform/localEvents';

import { News } from './News';
import { newsService } from './newsService';

jest.mock('#/journeys/tracker/JourneyTrackerForNonProfile', () => ({ JourneyTrackerForNonProfile: () => null }));

const FIRST = '/news?page=1&limit=10&asCards=true';
const answers: Record<string, unknown> = {};
const get = jest.spyOn(apiClient, 'get').mockImplementation(async (path) => {
  if (!answers[path]) throw new Error('No answer');
  return answerOf({ data: answers[path] });
});
jest.spyOn(apiClient, 'post').mockResolvedValue(answerOf(''));

const settle = () => act(() => jest.advanceTimersByTimeAsync(5000));
const reachEnd = async () => {
  fireEvent(screen.getByTestId('NewsList'), 'endReached', { distanceFromEnd: 0 });
  await settle();
};

beforeEach(() => {
  jest.useFakeTimers();
  get.mockClear();
});

test('a first page that fails to come can be asked for again; further ones follow until the last', async () => {
  renderScreen(<News />, { route: 'News' });
  await settle();
  expect(screen.getByTestId('ErrorViewBodyText')).toBeOnTheScreen();

  answers[FIRST] = {
    results: [{ title: 'Walking helps', sourceName: 'The Bench' }, 'nonsense', { title: 'Walking helps', action: 7 }],
    next: '/elsewhere?page=2&asCards=false',
  };
  fireEvent.press(screen.getByText('Try Again'));
  await settle();
  expect(screen.getAllByText('Walking helps')).toHaveLength(2);
  expect(screen.getByTestId('NewsCard1')).toBeOnTheScreen();

  await reachEnd();
  answers['/news?page=2&asCards=true'] = { results: [{ title: 'The last one' }] };
  fireEvent.press(screen.getByText('Try Again'));
  await settle();
  expect(screen.queryByText('Try Again')).toBeNull();
  await reachEnd();
  expect(screen.getByText('The last one')).toBeOnTheScreen();
  get.mockClear();
  await reachEnd();
  expect(get).not.toHaveBeenCalled();
  // The page that failed at first.
  expect(localEvents.errors).toHaveLength(1);
});

test.each([
  [{}, FIRST],
  [{ annotation: 'side effects' }, `${FIRST}&annotation=side+effects`],
  [{ asCards: false }, '/news?page=1&limit=10&asCards=false'],
  [{ next: '/news?page=3&annotation=a', annotation: 'b' }, '/news?page=3&annotation=b&asCards=true'],
])('news filtered by %j come from %s', async (filter, address) => {
  await newsService.fetchFilteredNews(filter).catch(() => {});
  expect(get).toHaveBeenCalledWith(address);
});
