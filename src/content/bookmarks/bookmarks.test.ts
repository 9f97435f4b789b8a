import { apiClient } from '#/base/api/apiClient';
import { getQueryData, queryClient, setQueryData } from '#/base/queries/queryClient';
import { answerOf } from '#/base/testing';
import { toastService } from '#/design/toast/toastService';
import { localEvents } from '#/platform/localEvents';

import { bookmarksService, type Bookmark } from './bookmarksService';

const walk: Bookmark = { id: 1, type: 'news', obj: { link: 'https://news.example/walk' } };
const sleep: Bookmark = { id: 2, type: 'news', obj: { link: 'https://news.example/sleep' } };

const post = jest.spyOn(apiClient, 'post');
const remove = jest.spyOn(apiClient, 'delete');
const toasts: unknown[] = [];
const idsIn = (...key: ['bookmarks', 'news'?]) => getQueryData<Bookmark[]>(key)?.map(({ id }) => id);
const newEvents = () => localEvents.events.splice(0).map(({ name }) => name);

beforeEach(() => {
  queryClient.clear();
  setQueryData(['bookmarks', 'news'], [walk]);
  toastService.updateDisplayToastFnRef((toast) => toasts.push(toast));
  toasts.length = 0;
  newEvents();
  post.mockReset().mockResolvedValue(answerOf({ data: sleep }));
  remove.mockReset().mockResolvedValue(answerOf(''));
});
afterAll(() => queryClient.clear());

test.each([undefined, null, 0])('an item with the id %s is saved, into every list', async (savedId) => {
  await bookmarksService.toggleBookmark(sleep.obj, 'news', savedId);
  expect(post).toHaveBeenCalledWith('/bookmark', { type: 'news', obj: sleep.obj });
  expect([idsIn('bookmarks', 'news'), idsIn('bookmarks')]).toEqual([[1, 2], [2]]);
  expect(newEvents()).toEqual(['Bookmarks-Save-Click', 'Bookmarks-Save-Success']);
  expect(toasts).toEqual(['News added to your Bookmarks.']);
});

test('an answer without a bookmark leaves the lists as they are', async () => {
  post.mockResolvedValue(answerOf(''));
  await bookmarksService.toggleBookmark(sleep.obj, 'news');
  expect(idsIn('bookmarks', 'news')).toEqual([1]);
  expect(toasts).toHaveLength(1);
});

test.each([
  { id: 1, isSent: true, events: ['Trials-Unsave-Click', 'Trials-Unsave-Success'] },
  { id: -3, isSent: false, events: ['Trials-Unsave-Click'] },
])('the bookmark $id is removed', async ({ id, isSent, events }) => {
  setQueryData(['bookmarks', 'news'], [{ ...walk, id }, sleep]);
  await bookmarksService.toggleBookmark(walk.obj, 'news', id, { featureName: 'Trials' });
  expect(idsIn('bookmarks', 'news')).toEqual([2]);
  expect(remove).toHaveBeenCalledTimes(isSent ? 1 : 0);
  expect(newEvents()).toEqual(events);
  expect(toasts).toEqual(['News removed from your Bookmarks.']);
});

test('a refusal is told and reaches the caller, and the lists are asked for anew', async () => {
  post.mockRejectedValue(new Error('No'));
  remove.mockRejectedValue(new Error('No'));
  await expect(bookmarksService.toggleBookmark(sleep.obj, 'news')).rejects.toThrow('No');
  expect(idsIn('bookmarks', 'news')).toEqual([1]);
  await expect(bookmarksService.toggleBookmark(walk.obj, 'news', 1)).rejects.toThrow('No');
  expect(queryClient.getQueryState(['bookmarks', 'news'])?.isInvalidated).toBe(true);
  expect(toasts).toEqual(Array(2).fill(expect.objectContaining({ message: 'Something went wrong, please try again.' })));
});
