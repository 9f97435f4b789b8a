/*
 * Checks with fake timers that a new callback leaves the running interval alone, and that a null
 * delay stops it.
 */
import { renderHook } from '@testing-library/react-native';

import { useInterval } from './useInterval';

test('calls the latest callback at each tick, until it is paused', () => {
  jest.useFakeTimers();
  const [first, second] = [jest.fn(), jest.fn()];
  type Props = { callback: () => void; delay: number | null };
  const { rerender } = renderHook(({ callback, delay }: Props) => useInterval(callback, delay), {
    initialProps: { callback: first, delay: 1000 },
  });
  jest.advanceTimersByTime(1600);
  rerender({ callback: second, delay: 1000 });
  // 1600 + 400 ms reaches the second tick at 2000; an interval restarted by the rerender would
  // tick next at 2600.
  jest.advanceTimersByTime(400);
  expect([first, second].map((callback) => callback.mock.calls.length)).toEqual([1, 1]);

  rerender({ callback: second, delay: null });
  jest.advanceTimersByTime(5000);
  expect(second).toHaveBeenCalledTimes(1);
});
