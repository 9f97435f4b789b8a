/*
 * Tests the scroll hook without a real scroll view: the layout events are made by hand, and a mock
 * records where the page would scroll.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { LayoutChangeEvent } from 'react-native';

import { AppContexts } from '#/design/testing';

import { useFollowUpScroll } from './useFollowUpScroll';

const layout = (height: number) => ({ nativeEvent: { layout: { height } } }) as LayoutChangeEvent;

test('each draft comes to the top, on a page that is tall enough for it', () => {
  const { result } = renderHook(useFollowUpScroll, { wrapper: AppContexts });
  const scrollTo = jest.fn();
  Object.assign(result.current.scrollViewProps.ref, { current: { scrollTo } });
  const { scrollViewProps, ...places } = result.current;
  scrollViewProps.onLayout(layout(600));
  scrollViewProps.onContentSizeChange(360, 1000);
  places.onAnswerContentLayout(700);
  places.onAnswerDividerLayout(732);

  const ask = () => act(() => result.current.scrollToFollowUp());
  // Plays the part of the scroll view, whose content grows to the minimum height that the hook has
  // just set.
  const grow = () => act(() => scrollViewProps.onContentSizeChange(360, result.current.scrollViewProps.contentContainerStyle.minHeight));
  const positions = () => scrollTo.mock.calls.map(([{ y }]) => y);
  // The target is 808, so the page needs 600 + 808 = 1408. It is only 1000 high, and the scroll
  // waits until it has grown.
  ask();
  expect(scrollTo).not.toHaveBeenCalled();
  grow();
  // The phone's lower edge takes 16.
  expect(positions()).toEqual([732 + 60 + 16]);

  places.onDraftDividerLayout(300);
  ask();
  grow();
  expect(positions()).toEqual([808, 300 + 60 + 16 + 700]);

  // Without a connection.
  act(() => places.onPageLayout(layout(200)));
  expect(result.current.scrollViewProps.contentContainerStyle.minHeight).toBe(0);
});

test('the title of a draft stays in sight above a high lower edge', () => {
  const { result } = renderHook(useFollowUpScroll, { wrapper: AppContexts });
  act(() => {
    result.current.onAnswerDividerLayout(732);
    result.current.onFollowUpsLayout(790);
    result.current.scrollToFollowUp();
  });
  // 732 + 60 + 16 = 808 would pass the start of the drafts, so 790 is taken. The view's height was
  // never reported and counts as 0.
  expect(result.current.scrollViewProps.contentContainerStyle.minHeight).toBe(790);
});
