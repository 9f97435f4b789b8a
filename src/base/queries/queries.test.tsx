import { QueryClientProvider, type InfiniteData } from '@tanstack/react-query';
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Text } from 'react-native';

import { NetworkConnectivityCheck } from '#/app/NetworkConnectivityCheck';
import { apiClient } from '#/base/api/apiClient';
import { pathOf, url } from '#/base/api/url';
import { getWithNextPage, useAppInfiniteQuery } from '#/base/queries/paging';
import { clientStorage, persistQueries, restoreQueries } from '#/base/queries/persistence';
import {
  cleanupQueryClient,
  getQueryData,
  queryClient,
  refetchQueries,
  setQueryData,
} from '#/base/queries/queryClient';
import { areValidAppQueryKeys, type AppQueryKeys } from '#/base/queries/queryKeys';
import { readBehind, showChange } from '#/base/queries/showChange';
import { useQuery } from '#/base/queries/useQuery';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import * as session from '#/base/session/session';
import { answerOf } from '#/base/testing';
import { wait } from '#/base/time';
import { useDebouncedSearch } from '#/base/useDebouncedSearch';
import { changeLocalAppState } from '#/platform/appState/local';
import { changeLocalConnectivity } from '#/platform/connectivity/local';

const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

afterEach(async () => {
  jest.useRealTimers();
  await cleanupQueryClient();
});

test.each([
  [['home'], true],
  [['home', 1, true, 'text', undefined], true],
  [['home', {}], false],
  [['unknown'], false],
  [[], false],
  ['home', false],
  [null, false],
])('checks the key %j of a refetch command: %s', (key, isValid) => {
  expect(areValidAppQueryKeys(key)).toBe(isValid);
});

test('says at once that a query has failed, and keeps equal data as it is', async () => {
  const fetch = jest.fn<Promise<object>, []>().mockRejectedValue(new Error('There is no answer.'));
  const { result } = renderHook(() => useQuery(['home'], fetch), { wrapper });
  await waitFor(() => expect(result.current.isError).toBe(true));
  expect(fetch).toHaveBeenCalledTimes(1);

  fetch.mockImplementation(async () => ({ cards: [{ title: 'One' }] }));
  await act(() => refetchQueries(['home']));
  await waitFor(() => expect(result.current.data).toBeDefined());
  const { data } = result.current;
  await act(() => refetchQueries(['home']));
  expect(fetch).toHaveBeenCalledTimes(3);
  expect(result.current.data).toBe(data);
});

test('a page whose reading has failed says so while it asks again, also when a part of it asks as it appears', async () => {
  const fetch = jest.fn().mockRejectedValue(new Error('There is no answer.'));
  function Part() {
    const { data, error, refetch } = useQuery(['symptomsSections'], fetch);
    return <Text onPress={() => void refetch()}>{error?.message ?? data ?? 'Loading'}</Text>;
  }
  function Page() {
    const { isPending } = useQuery(['symptomsSections'], fetch);
    return isPending ? <Text>Loading</Text> : <Part />;
  }
  render(<Page />, { wrapper });
  const failure = await screen.findByText('There is no answer.');
  expect(fetch).toHaveBeenCalledTimes(2);

  let answer = (_sections: string) => {};
  fetch.mockReturnValue(new Promise<string>((resolve) => (answer = resolve)));
  await act(async () => fireEvent.press(failure));
  expect(fetch).toHaveBeenCalledTimes(3);
  expect(failure).toBeOnTheScreen();
  await act(async () => answer('Sections'));
  expect(await screen.findByText('Sections')).toBeOnTheScreen();
});

test('shows the answer to a write whatever becomes of the readings around it', async () => {
  const answers: ((notes: string[]) => void)[] = [];
  const fetch = jest.fn(() => new Promise<string[]>((resolve) => answers.push(resolve)));
  const { result } = renderHook(() => useQuery(['notes'], fetch), { wrapper });
  const answer = async (reading: number, notes: string[]) => {
    await act(async () => answers[reading]?.(notes));
    await act(() => wait(5));
    return result.current.data;
  };
  const show = (note: string) => act(async () => showChange<string[]>(['notes'], (notes) => [...notes, note]));
  const read = () => act(async () => readBehind(['notes']));

  // There is nothing to change yet, and what is being read may lack the note.
  await show('First');
  await read();
  expect(await answer(0, [])).toBeUndefined();
  expect(await answer(1, ['First'])).toEqual(['First']);

  await read();
  await show('Second');
  expect(await answer(2, ['First'])).toEqual(['First', 'Second']);
  fetch.mockRejectedValueOnce(new Error('There is no answer.'));
  await read();
  expect(result.current.data).toEqual(['First', 'Second']);
});

test('the next page of a list comes, though something changes while it is read', async () => {
  const comments = ['First', 'Second', 'Third'];
  const fetch = async ({ next = '0' }) => {
    const page = Number(next);
    await wait(20);
    return { results: comments.slice(page, page + 1), next: comments[page + 1] && String(page + 1), totalResults: 3 };
  };
  const { result } = renderHook(() => useAppInfiniteQuery({ query: ['comments'], fetch }), { wrapper });
  await waitFor(() => expect(result.current.data).toEqual(['First']));

  act(() => void result.current.loadMore());
  act(() => showChange<InfiniteData<object>>(['comments'], ({ pages, ...list }) => ({ ...list, pages: [{ ...pages[0], results: ['Liked'] }] })));
  await waitFor(() => expect(result.current.data).toEqual(['Liked', 'Second']));

  comments[0] = 'Liked by two';
  act(() => void result.current.loadMore());
  act(() => readBehind(['comments']));
  await waitFor(() => expect(result.current.data).toEqual(['Liked by two', 'Second', 'Third']));
});

test('it comes after two changes, too', async () => {
  const fetch = async ({ next = '0' }) => {
    await wait(20);
    return { results: [next], next: next === '0' ? '1' : undefined, totalResults: 2 };
  };
  const { result } = renderHook(() => useAppInfiniteQuery({ query: ['comments'], fetch }), { wrapper });
  await waitFor(() => expect(result.current.data).toEqual(['0']));

  act(() => void result.current.loadMore());
  for (let changes = 0; changes < 2; changes += 1) {
    act(() => showChange<InfiniteData<object>>(['comments'], (list) => ({ ...list })));
    // As after a write, which tells its end a moment later.
    await Promise.resolve().then(() => {}).then(() => {});
    act(() => readBehind(['comments']));
    await act(() => wait(5));
  }
  await waitFor(() => expect(result.current.data).toEqual(['0', '1']));
});

test('without a connection a query fails; once there is one again, it is repeated', async () => {
  changeLocalConnectivity(false);
  render(<NetworkConnectivityCheck />, { wrapper });
  const fetch = jest.fn().mockRejectedValue(new Error('Network Error'));
  const { result } = renderHook(() => useQuery(['home'], fetch), { wrapper });
  await waitFor(() => expect(result.current.isError).toBe(true));

  fetch.mockResolvedValue('cards');
  act(() => changeLocalConnectivity(true));
  await waitFor(() => expect(result.current.data).toBe('cards'));
});

describe('what survives a restart', () => {
  let stopPersisting = () => {};

  beforeEach(() => {
    jest.useFakeTimers();
    stopPersisting = persistQueries();
  });
  afterEach(() => {
    stopPersisting();
    clientStorage.clearAll();
  });

  const restart = () => {
    queryClient.clear();
    restoreQueries();
  };
  const show = (queryKey: AppQueryKeys) => renderHook(() => useQuery(queryKey, () => new Promise(() => {})), { wrapper }).result.current.data;

  test('are good answers of chosen queries', () => {
    setQueryData(['userProfile', 7], { id: 7 });
    setQueryData(['timeline'], []);
    for (const card of [1, 2, 3]) setQueryData(['home'], card);
    jest.advanceTimersByTime(1000);

    restart();
    expect([getQueryData(['home']), show(['userProfile', 7]), show(['timeline'])]).toEqual([3, { id: 7 }, undefined]);
  });

  test('stays as long as the cache keeps it, shown or not, and is written only when it has changed', () => {
    setQueryData(['home'], 1);
    setQueryData(['diseases'], ['A disease']);
    jest.advanceTimersByTime(1000);

    restart();
    const write = jest.spyOn(clientStorage, 'setItem');
    setQueryData(['home'], 2);
    jest.advanceTimersByTime(1000);
    expect(write.mock.calls).toEqual([['["home"]', expect.any(String)]]);
    restart();
    expect(show(['diseases'])).toEqual(['A disease']);

    jest.advanceTimersByTime(1000);
    queryClient.removeQueries({ queryKey: ['diseases'] });
    jest.advanceTimersByTime(1000);
    restart();
    expect(show(['diseases'])).toBeUndefined();
  });

  test('is there when the app is closed right after a change', () => {
    setQueryData(['home'], 1);
    changeLocalAppState('background');
    restart();
    expect(getQueryData(['home'])).toBe(1);
    changeLocalAppState('active');
  });

  test('is nothing after a logout, a write under way included', async () => {
    setQueryData(['userProfile'], { id: 7 });
    clientStorage.clearAll();
    await cleanupQueryClient();
    jest.advanceTimersByTime(5000);
    restoreQueries();
    expect(getQueryData(['userProfile'])).toBeUndefined();
  });
});

test('forgets the person on components that outlast a logout', async () => {
  let person: string | null = 'Ada';
  const { result } = renderHook(() => useQuery(['userProfile'], async () => person, { keepPreviousData: true }), { wrapper });
  await waitFor(() => expect(result.current.data).toBe('Ada'));
  person = null;
  await act(cleanupQueryClient);
  await waitFor(() => expect(result.current.data).toBe(null));
});

test('asks again for what was only written, and leaves what nobody can ask for to the screen that shows it', async () => {
  const get = jest.spyOn(apiClient, 'get').mockResolvedValue(answerOf({ data: { statusFlags: { isNew: true } } }));
  jest.spyOn(session, 'hasSession').mockResolvedValue(true);
  setQueryData(['appActions'], {});
  setQueryData(['notes'], ['A note']);
  await Promise.all([refetchQueries(['appActions']), refetchQueries(['notes'])]);
  expect(getQueryData(['appActions'])).toEqual({ statusFlags: { isNew: true } });
  expect(queryClient.getQueryState(['notes'])).toMatchObject({ status: 'success', isInvalidated: true });
  get.mockRestore();
});

test('builds addresses', () => {
  expect(url('/x', { queryParams: { a: ['1', '2'], b: [] } })).toBe('/x?a=1&a=2');
  expect(pathOf('notes', 7, 'a/../b?c')).toBe('/notes/7/a%2F..%2Fb%3Fc');
  for (const segment of ['', '.', '..']) expect(() => pathOf('notes', segment)).toThrow();
  expect(url('/x', { queryParams: { a: 1, b: null, c: undefined, d: 'p q' } })).toBe('/x?a=1&d=p+q');
  expect([url('/x'), url('/x', { queryParams: {} })]).toEqual(['/x', '/x?']);
});

test.each([
  [{ queryParams: { bookmarkType: 'note' } }, '/list?page=1&limit=10&bookmarkType=note'],
  [{ queryParams: { page: 3 } }, '/list?page=3&limit=10'],
  [{ next: '/list?page=2&limit=10', queryParams: { limit: 5, sort: 'new' } }, '/list?limit=10&sort=new&page=2'],
  [{ next: 'cursor', queryParams: { cursor: 'cursor' } }, '/list?cursor=cursor'],
])('asks for a page: %j', async (request, address) => {
  const get = jest.spyOn(apiClient, 'get').mockResolvedValue(answerOf({ data: 'wrapped' }));
  expect(await getWithNextPage({ urlPath: '/list', ...request })).toBe('wrapped');
  expect(get).toHaveBeenCalledWith(address);
  get.mockResolvedValue(answerOf({ results: [] }));
  expect(await getWithNextPage({ urlPath: '/list' })).toEqual({ results: [] });
  get.mockRestore();
});

test('shows a paged list as one, and never under other options than its own', async () => {
  const fetch = jest.fn(async ({ next, sort }: { next?: string; sort?: unknown }) =>
    next ? { results: [`${sort} 2`], totalResults: 2 } : { results: [`${sort} 1`], totalResults: 2, next: 'page 2' },
  );
  const { result, rerender } = renderHook(
    ({ sort }: { sort: string }) => useAppInfiniteQuery<string>({ query: ['bookmarks'], fetch, options: { sort } }),
    { wrapper, initialProps: { sort: 'new' } },
  );
  await waitFor(() => expect(result.current.data).toEqual(['new 1']));
  await act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.data).toEqual(['new 1', 'new 2']));
  await act(() => result.current.loadMore());
  expect(fetch).toHaveBeenCalledTimes(2);

  rerender({ sort: 'old' });
  expect(result.current.data).toEqual([]);
  await act(() => result.current.refetch());
  await waitFor(() => expect(result.current.data).toEqual(['old 1', 'old 2']));
});

test('submits once for two taps', async () => {
  const submit = jest.fn(async () => 'done');
  const { result } = renderHook(() => useSyncMutation(submit), { wrapper });
  act(() => {
    result.current.mutate();
    result.current.mutate();
  });
  await waitFor(() => expect(result.current.data).toBe('done'));
  expect(submit).toHaveBeenCalledTimes(1);
  act(() => result.current.mutate());
  await waitFor(() => expect(submit).toHaveBeenCalledTimes(2));
});

test('searches for what was typed once typing pauses', async () => {
  jest.useFakeTimers();
  const pause = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const search = jest.fn(async (text: string) => [text]);
  const { result, rerender } = renderHook(
    ({ searchQuery }: { searchQuery: string }) => useDebouncedSearch({ searchQuery, debounceDelay: 500, queryKey: 'diseases', search }),
    { wrapper, initialProps: { searchQuery: '' } },
  );
  for (const searchQuery of ['l', 'lu', 'lung']) {
    rerender({ searchQuery });
    await pause(300);
  }
  expect(search).not.toHaveBeenCalled();
  expect(result.current).toMatchObject({ results: [], isLoading: true });
  await pause(500);
  await pause(1);
  expect(search.mock.calls.map(([text]) => text)).toEqual(['lung']);
  expect(result.current).toMatchObject({ results: ['lung'], searchResultsFetched: true });
  rerender({ searchQuery: '' });
  expect(result.current.results).toEqual([]);
});
