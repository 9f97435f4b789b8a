/*
 * Checks that turning on reduced motion reaches both the theme's animation scale and
 * `motionDuration`, without a new mount.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { useTheme } from 'react-native-paper';

import { motionDuration } from './motion';
import { ThemeProvider } from './theme';

test('people who ask their phone for less motion get none, from the kit either', () => {
  // `motion.ts` subscribes while it is being imported, so its listener is found among the mock's
  // recorded calls and called from there.
  const { calls } = jest.mocked(AccessibilityInfo.addEventListener).mock;
  const changeSetting = (isReduced: boolean) =>
    act(() => calls.forEach(([event, listener]) => String(event) === 'reduceMotionChanged' && listener(isReduced as never)));

  const { result } = renderHook(() => useTheme().animation.scale, { wrapper: ThemeProvider });
  expect([result.current, motionDuration(300)]).toEqual([1, 300]);
  changeSetting(true);
  expect([result.current, motionDuration(300)]).toEqual([0, 0]);
});
