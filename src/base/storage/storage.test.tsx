/*
 * Exercises the storage classes and hooks from both sides: what they answer, and what then lies in
 * the store underneath. Several tests write to `asyncStore` directly, which the in-memory values
 * don't notice, so an answer from memory can be told from a fresh read. Store, memory and query
 * client are shared by the tests, hence the cleanup after each one. The hook test renders with the
 * same query client that writes update, which is how a write reaches a mounted screen.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';

import { cleanupQueryClient, queryClient } from '#/base/queries/queryClient';
import { AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { MmkvCache, mmkvService } from '#/base/storage/mmkvService';
import { UserStorage } from '#/base/storage/userStorage';
import { useUserStorage, useUserStorageBoolean, useUserStorageNumber } from '#/base/storage/useUserStorage';
import { asyncStore } from '#/platform/asyncStore';
import { openTextStore } from '#/platform/browserStorage';
import { localEvents } from '#/platform/localEvents';

afterEach(async () => {
  await cleanupQueryClient();
  // This goes past `AsyncStorageInternal`, whose memory would still answer with the removed
  // values; `clearCache` has to follow.
  await asyncStore.multiRemove(await asyncStore.getAllKeys());
  AppAsyncStorage.clearCache();
});

test('moves a value of an earlier version at its first read, and removes both', async () => {
  await asyncStore.setItem('hasBeenOpened', 'true');
  expect(await AppAsyncStorage.getBoolean('hasBeenOpened')).toBe(true);
  expect(await asyncStore.getAllKeys()).toEqual(['@ZRV:hasBeenOpened']);
  // The old key is removed here without ever having been read. If `removeItem` left the bare key
  // in place, the next read would move it and answer true.
  await asyncStore.setItem('enableNotificationsAttempted', 'true');
  await AppAsyncStorage.removeItem('enableNotificationsAttempted');
  expect(await AppAsyncStorage.getBoolean('enableNotificationsAttempted')).toBe(false);
});

test('knows a name with and without its prefix, and reads what it knows from memory', async () => {
  await AppAsyncStorage.setString('storedAppAction', 'one');
  await asyncStore.setItem('@ZRV:storedAppAction', 'two');
  expect(await AppAsyncStorage.getString('@ZRV:storedAppAction')).toBe('one');
  expect(AppAsyncStorage.getCache('storedAppAction')).toBe('one');

  // The null is remembered too, but only non-empty text is answered from memory, so an unset key
  // is looked up again and the '1' written behind it is found.
  expect(await AppAsyncStorage.getString('relaunchCount')).toBe(null);
  await asyncStore.setItem('@ZRV:relaunchCount', '1');
  expect(await AppAsyncStorage.getString('relaunchCount')).toBe('1');
});

test('reads what is no boolean as false, and leaves a trail', async () => {
  localEvents.breadcrumbs.length = 0;
  await asyncStore.setItem('@ZRV:hasBeenOpened', 'yes');
  expect(await AppAsyncStorage.getBoolean('hasBeenOpened')).toBe(false);
  expect(await AppAsyncStorage.getBoolean('unset')).toBe(false);
  // Only 'yes' leaves a breadcrumb; an unset value is plainly false.
  expect(localEvents.breadcrumbs).toHaveLength(1);
});

test('removes what a prefix or a filter selects', async () => {
  for (const name of ['USER:a', 'b', 'c']) await AppAsyncStorage.setString(name, name);
  await asyncStore.setItem('of another owner', '1');
  expect(await AppAsyncStorage.removeItems({})).toEqual([]);
  expect(await AppAsyncStorage.removeItems({ keyPrefix: 'USER:' })).toEqual(['@ZRV:USER:a']);
  expect(await AppAsyncStorage.removeItems({ filterFn: async (name) => name === 'b' })).toEqual(['@ZRV:b']);
  expect(await asyncStore.getAllKeys()).toEqual(['@ZRV:c', 'of another owner']);
});

test('gives neutral answers when the store fails', async () => {
  jest.spyOn(asyncStore, 'getItem').mockRejectedValue(new Error('full'));
  expect([await AppAsyncStorage.getString('a'), await AppAsyncStorage.getBoolean('a')]).toEqual([null, false]);
  expect(await UserStorage.getUserNumber('a')).toBe(null);
  jest.restoreAllMocks();
});

test('drops the values of one user before another one gets theirs', async () => {
  await UserStorage.setUserId('42');
  await UserStorage.setUserNumber('relaunchCount', 3);
  // The number 42 counts as the same user as the text '42', and null drops nothing either; the 3
  // survives until 43 arrives.
  await UserStorage.setUserId(42);
  await UserStorage.setUserId(null);
  expect(await UserStorage.getUserNumber('relaunchCount')).toBe(3);
  await UserStorage.setUserId(43);
  expect(await asyncStore.multiGet(await asyncStore.getAllKeys())).toEqual([['@ZRV:USER:userId', '43']]);
});

test('shows values of the user as soon as they are written', async () => {
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  );
  const useValues = () => ({
    text: useUserStorage('text'),
    flag: useUserStorageBoolean('flag', true),
    count: useUserStorageNumber('count'),
  });
  const { result } = renderHook(useValues, { wrapper });
  // Before the first read the flag shows its default, true; once read, an unset flag is false.
  expect(result.current).toEqual({ text: undefined, flag: true, count: undefined });
  await waitFor(() => expect(result.current).toEqual({ text: null, flag: false, count: null }));

  await act(async () => {
    await UserStorage.setUserString('text', 'hello');
    await UserStorage.setUserBoolean('flag', true);
    await UserStorage.setUserNumber('count', 3);
  });
  await waitFor(() => expect(result.current).toEqual({ text: 'hello', flag: true, count: 3 }));
  // `Number('x')` is NaN, which the hook turns into null.
  await act(() => UserStorage.setUserString('count', 'x'));
  await waitFor(() => expect(result.current.count).toBe(null));
});

test('opens each named store once, and encrypts those of the person', () => {
  expect(mmkvService.getStorage('')).toBe(mmkvService.getStorage());
  expect(mmkvService.getStorage('auth-method ')).toBe(mmkvService.getStorage('auth-method '));

  const profile = new MmkvCache('user-storage');
  profile.setValue('profile', { ssn: '1234' });
  expect(profile.getObject('profile')).toEqual({ ssn: '1234' });
  // Reads the text beneath the store, where the number must not appear in the clear.
  expect(openTextStore('store/user-storage').get('profile')).not.toContain('1234');

  const plain = new MmkvCache();
  plain.setValue('empty', null);
  plain.setValue('broken', '{');
  // `setValue` stores null as the JSON text 'null', so `getString` gives that text while
  // `getObject` parses it back to null.
  expect([plain.getString('empty'), plain.getObject('empty'), plain.getObject('broken')]).toEqual(['null', null, null]);
  expect([plain.getString('unset'), plain.getBoolean('unset'), plain.getNumber('unset')]).toEqual([null, null, null]);
});
