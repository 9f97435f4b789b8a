import { act, fireEvent, screen } from '@testing-library/react-native';

import { apiClient } from '#/base/api/apiClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { NewsWebView } from '../web/NewsWebView';

jest.mock('#/platform/webView', () => ({ WebView: () => null }));

const uri = 'https://news.example/walk';
let bookmarks: unknown[] = [];
jest.spyOn(apiClient, 'get').mockImplementation(async () => answerOf({ data: bookmarks }));
const remove = jest.spyOn(apiClient, 'delete').mockImplementation(async () => {
  bookmarks = [];
  return answerOf('');
});
const post = jest.spyOn(apiClient, 'post').mockImplementation(async (_path, bookmark) => {
  await new Promise((answer) => setTimeout(answer, 1000));
  const saved = { id: 5, ...Object(bookmark) };
  bookmarks = [saved];
  return answerOf({ data: saved });
});

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const press = () => fireEvent.press(screen.getByTestId('BookmarkButton'));

test('an article is saved once, however often its button is pressed meanwhile, and removed by a later press', async () => {
  jest.useFakeTimers();
  renderScreen(<NewsWebView />, { route: 'NewsWebView', params: { uri, bookmarkContent: { title: 'Walk' } } });
  await wait(0);
  press();
  await wait(500);
  press();
  await wait(3000);
  expect(post.mock.calls).toEqual([
    ['/bookmark', { type: 'news', obj: { link: uri, bookmarkContent: { title: 'Walk' } } }],
  ]);
  expect(screen.getByLabelText('Remove from bookmarks')).toBeOnTheScreen();

  press();
  await wait(100);
  expect(screen.getByLabelText('Add to bookmarks')).toBeOnTheScreen();
  // The second of two quick taps.
  press();
  await wait(3000);
  expect(remove.mock.calls).toEqual([['/bookmark/5']]);
  expect(post).toHaveBeenCalledTimes(1);
});

test('a page that is saved already is not saved again while the bookmarks are still coming', async () => {
  jest.useFakeTimers();
  post.mockClear();
  bookmarks = [{ id: 5, type: 'news', obj: { link: uri } }];
  renderScreen(<NewsWebView />, { route: 'NewsWebView', params: { uri } });
  press();
  await wait(3000);
  expect(post).not.toHaveBeenCalled();
  expect(screen.getByLabelText('Remove from bookmarks')).toBeOnTheScreen();
});
