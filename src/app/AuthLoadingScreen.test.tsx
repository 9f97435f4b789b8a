import { act } from '@testing-library/react-native';

import { renderScreen } from '#/design/testing';

import { AuthLoadingScreen } from './AuthLoadingScreen';
import { appLifecycleService } from './lifecycle/appLifecycleService';

test('after a failed start the user is loaded again, with growing pauses', async () => {
  jest.useFakeTimers();
  jest.spyOn(appLifecycleService, 'appMounted').mockRejectedValue(new Error('No way to recover'));
  jest.spyOn(appLifecycleService, 'reloadUserAndNavigateFromEndlessAuthLoading').mockResolvedValue();
  const reload = jest.spyOn(appLifecycleService, 'reloadUserAndNavigateFromAuthLoadingFallback').mockResolvedValue();
  const { unmount } = renderScreen(<AuthLoadingScreen />, { route: 'AuthLoading' });

  const runsAfter = async (seconds: number) => {
    await act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
    return reload.mock.calls.length;
  };
  expect([await runsAfter(2), await runsAfter(10), await runsAfter(10), await runsAfter(60)]).toEqual([2, 3, 4, 6]);
  unmount();
});
