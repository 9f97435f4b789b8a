/*
 * Tests the sizes that two picture components give to the image they draw. The platform image is
 * replaced by a plain host element, so the tests read its final style and fire its load events by
 * hand, while a mocked measuring function supplies the natural size.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet } from 'react-native';

import { getImageSize } from '#/platform/imageView';

import { ResponsiveImage } from './ResponsiveImage';
import { ScalableImage } from './ScalableImage';

// As a string, CachedImage becomes a host element that keeps its props as given, onLoad and
// onError included.
jest.mock('#/platform/imageView', () => ({ getImageSize: jest.fn(), CachedImage: 'CachedImage' }));

const picture = () => screen.getByTestId('picture');
const sizeOf = () => {
  const { width, height } = StyleSheet.flatten(picture().props.style);
  return { width, height };
};
/**
 * Lets the pending measurement resolve and its state update be applied before the next
 * expectation.
 */
const settle = () => act(async () => {});

// The reset also clears the call count and any rejection set by an earlier test, which the count
// of 1 below depends on.
beforeEach(() => jest.mocked(getImageSize).mockReset().mockResolvedValue({ width: 400, height: 200 }));

// The tighter bound decides: 300 by 100 gives the ratios 0.75 and 0.5, so 400 by 200 shrinks to
// 200 by 100. A single bound may also enlarge, as 800 does.
it.each([
  [{ width: 300 }, { width: 300, height: 150 }],
  [{ height: 30 }, { width: 60, height: 30 }],
  [{ width: 300, height: 100 }, { width: 200, height: 100 }],
  [{ width: 800 }, { width: 800, height: 400 }],
  [{}, { width: 400, height: 200 }],
])('fits a picture of 400 by 200 into %j', async (bounds, size) => {
  render(<ScalableImage testID="picture" source={{ uri: 'a' }} {...bounds} />);
  // Until the measurement arrives the style holds just the given bounds.
  expect(sizeOf()).toEqual({ width: undefined, height: undefined, ...bounds });
  await settle();
  expect(sizeOf()).toEqual(size);
});

// The page padding leaves 328 of the 360, and 328 / 400 = 0.82 turns the height of 200 into 164.
it('never draws a picture wider than the page', async () => {
  Dimensions.set({ window: { width: 360, height: 780, scale: 2, fontScale: 1 }, screen: Dimensions.get('screen') });
  render(<ScalableImage testID="picture" source={{ uri: 'a' }} />);
  await settle();
  expect(sizeOf()).toEqual({ width: 328, height: 164 });
});

it('measures an address once, and keeps the bounds of a picture that cannot be measured', async () => {
  render(<ScalableImage testID="picture" source={{ uri: 'a' }} width={300} />);
  await settle();
  // The source is a new object with the same address, so nothing is measured again and the new
  // width of 200 has no effect on the size.
  screen.rerender(<ScalableImage testID="picture" source={{ uri: 'a' }} width={200} />);
  expect(getImageSize).toHaveBeenCalledTimes(1);
  expect(sizeOf()).toEqual({ width: 300, height: 150 });

  jest.mocked(getImageSize).mockRejectedValue(new Error('gone'));
  render(<ScalableImage testID="picture" source="b" width={100} />);
  await settle();
  expect(sizeOf()).toEqual({ width: 100, height: undefined });
});

it('takes the height of a responsive image from the picture that has loaded', () => {
  const attempt = jest.fn();
  render(<ResponsiveImage testID="picture" responsive scaleBy={0.5} source="a" recordResourceLoadAttempt={attempt} />);
  expect(StyleSheet.flatten(picture().props.style)).toEqual({ width: '50%', height: 200 });

  act(() => picture().props.onLoad({ width: 300, height: 100 }));
  // The second load must not replace the proportions taken from the first, 300 / 100 = 3, yet it
  // still counts as an attempt: two loads and one error make 3.
  act(() => picture().props.onLoad({ width: 1, height: 1 }));
  expect(StyleSheet.flatten(picture().props.style)).toEqual({ width: '50%', height: 'auto', aspectRatio: 3 });
  act(() => picture().props.onError());
  expect(attempt).toHaveBeenCalledTimes(3);
});
