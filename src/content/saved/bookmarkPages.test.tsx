import { act, fireEvent, screen } from '@testing-library/react-native';

import { apiClient } from '#/base/api/apiClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';

import { Saved } from './Saved';
import { SavedDetail } from './SavedDetail';

const get = jest.spyOn(apiClient, 'get');
const settle = () => act(() => jest.advanceTimersByTimeAsync(5000));

test.each([
  { page: Saved, route: 'Saved', params: {}, path: '/bookmark/screen/list?page=1&limit=10', title: 'Bookmarks' },
  {
    page: SavedDetail,
    route: 'SavedDetail',
    params: { category: 'news', title: 'Articles' },
    path: '/bookmark/screen/detail?page=1&limit=10&bookmarkType=news',
    title: 'Articles',
  },
] as const)('$route waits, says when the bookmarks can’t be had, and asks again', async ({ page: Page, ...opened }) => {
  jest.useFakeTimers();
  let refuse = () => {};
  get.mockImplementation(() => new Promise((_, reject) => (refuse = () => reject(new Error('No')))));
  renderScreen(<Page />, { route: opened.route, params: opened.params });
  await settle();
  expect(screen.getByTestId('LoadingView')).toBeOnTheScreen();

  get.mockRejectedValue(new Error('No'));
  refuse();
  await settle();
  expect(screen.getByText(opened.title)).toBeOnTheScreen();

  const results = [{ type: 'titleRow', title: 'Why trials take years' }];
  get.mockResolvedValue(answerOf({ results, screenRenderType: 'cardPageFlatList' }));
  fireEvent.press(screen.getByText('Try Again'));
  await settle();
  expect(screen.getByText('Why trials take years')).toBeOnTheScreen();
  expect(get).toHaveBeenLastCalledWith(opened.path);
});
