import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';

import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { invalidateQueries, prefetchQuery } from '#/base/queries/queryClient';
import { answerOf } from '#/base/testing';
import { AppContexts } from '#/design/testing';
import { showAlert } from '#/platform/alerts';
import { useUserProfile } from '#/user/useUserProfile';

import {
  type CommunityActionableEvent,
  CommunityProvider,
  useCommunityContext,
  useSetCommunityActionableEvent,
} from './communityContext';
import { ConfirmProfileModalProvider, useConfirmProfileModalContext } from './confirmProfileModal';
import { fetchFollowedFeeds, useFollowedFeeds } from './feeds/feeds';
import { MessageInputTextProvider, useMessageInputContext, useMessageInputTextContext } from './messageInput';

jest.mock('#/analytics/errors');
jest.mock('#/base/api/apiClient', () => ({ apiClient: { get: jest.fn(async () => ({ data: {} })), post: jest.fn() } }));
jest.mock('#/user/useUserProfile');
jest.mock('#/platform/alerts');

const Root = ({ children }: PropsWithChildren) => (
  <AppContexts>
    <CommunityProvider>{children}</CommunityProvider>
  </AppContexts>
);

const settle = () => act(() => jest.advanceTimersByTimeAsync(10));

async function openCommunity() {
  const { result } = renderHook(() => ({ ...useCommunityContext(), ...useSetCommunityActionableEvent() }), {
    wrapper: Root,
  });
  await settle();
  return result;
}

let userId = 1;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(useUserProfile).mockReturnValue({ id: userId++ });
});

test.each([
  { name: 'hasConfirmedCommunityProfile', atOnce: undefined, afterFailure: undefined, asksToRetry: true },
  { name: 'hasSeenCommunityEnabled', atOnce: true, afterFailure: true, asksToRetry: false },
  { name: 'hasClickedCommunityModalCta', atOnce: undefined, afterFailure: undefined, asksToRetry: false },
] satisfies { name: CommunityActionableEvent; [outcome: string]: unknown }[])(
  'setting $name',
  async ({ name, atOnce, afterFailure, asksToRetry }) => {
    const community = await openCommunity();
    let failRequest: (error: Error) => void = () => {};
    jest.mocked(apiClient.post).mockImplementationOnce(() => new Promise((_resolve, reject) => (failRequest = reject)));

    const outcome = expect(community.current.setCommunityActionableEvent(name)).rejects.toThrow('offline');
    await settle();
    expect(community.current.communityActionableEvents[name]).toBe(atOnce);
    failRequest(new Error('offline'));
    await outcome;
    await settle();
    expect(community.current.communityActionableEvents[name]).toBe(afterFailure);
    expect(trackError).toHaveBeenCalledTimes(1);
    expect(showAlert).toHaveBeenCalledTimes(asksToRetry ? 1 : 0);

    jest.mocked(apiClient.post).mockResolvedValueOnce(answerOf(''));
    await act(() => community.current.setCommunityActionableEvent(name));
    await settle();
    expect(community.current.communityActionableEvents[name]).toBe(true);
  },
);

test('without a profile nothing is asked and nothing is known', async () => {
  jest.mocked(useUserProfile).mockReturnValue({});
  expect((await openCommunity()).current.communityActionableEvents).toEqual({});
  expect(apiClient.get).not.toHaveBeenCalled();
});

test('what was begun waits while something else is changed, and the other way round', () => {
  const { result } = renderHook(() => useMessageInputTextContext('a post'), { wrapper: MessageInputTextProvider });
  const edit = () => act(() => result.current.setEditing({ id: '7', text: 'Stored' }));
  act(() => result.current.setText('Begun'));
  edit();
  expect(result.current).toMatchObject({ text: 'Stored', editing: { id: '7' } });
  act(() => result.current.setText('Changed'));
  act(() => result.current.clearEditingState());
  expect(result.current).toMatchObject({ text: 'Begun', editing: undefined });
  edit();
  expect(result.current.text).toBe('Changed');
  act(() => result.current.resetInput());
  expect(result.current).toMatchObject({ text: 'Begun', editing: undefined });
  edit();
  expect(result.current.text).toBe('Stored');
});

test('the setters need their providers', () => {
  const messageInput = renderHook(useMessageInputContext).result.current;
  expect(() => messageInput.setPressedBack(true)).toThrow('setPressedBack called outside MessageInputContext.Provider');
  expect(() => renderHook(useConfirmProfileModalContext).result.current.setConfirmProfileModalVisible(true)).toThrow(
    'setConfirmProfileModalContext called outside ConfirmProfileModalContext.Provider',
  );
  const question = renderHook(useConfirmProfileModalContext, { wrapper: ConfirmProfileModalProvider }).result;
  act(() => question.current.setConfirmProfileModalVisible(true));
  expect(question.current.confirmProfileModalVisible).toBe(true);
});

test('feeds stay as they were loaded until another diagnosis has made them outdated', async () => {
  const show = () => renderHook(useFollowedFeeds, { wrapper: AppContexts });
  await prefetchQuery(['feeds'], fetchFollowedFeeds);
  show().unmount();
  await settle();
  expect(apiClient.get).toHaveBeenCalledTimes(1);

  await invalidateQueries(['feeds']);
  show();
  await settle();
  expect(apiClient.get).toHaveBeenCalledTimes(2);
});
