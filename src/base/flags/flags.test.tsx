import { act, renderHook, waitFor } from '@testing-library/react-native';

import * as amplitude from '#/analytics/amplitude';
import { getBooleanFeatureVariant, identifyUser, removeLaunchDarklyUser } from '#/base/flags/launchDarklyService';
import { useBooleanFeatureFlag, useLiveBooleanFeatureFlag } from '#/base/flags/useFeatureFlag';
import { flags } from '#/platform/flags';
import { setLocalFlags } from '#/platform/flags/local';
import { localEvents } from '#/platform/localEvents';

afterEach(() => {
  setLocalFlags({});
  jest.restoreAllMocks();
});

test('gives the value for the user, else the default that the read names', async () => {
  setLocalFlags({ 'medication-scheduling': true });
  expect(await getBooleanFeatureVariant('medication-scheduling')).toBe(true);
  await waitFor(() => expect(localEvents.userProperties).toHaveProperty('featureFlag_mobile_medication-scheduling', true));

  expect(await getBooleanFeatureVariant('mood-tracker-modal', true)).toBe(true);
  expect(await getBooleanFeatureVariant('mood-tracker-modal')).toBe(false);
  expect(await getBooleanFeatureVariant(undefined, true)).toBe(true);
  expect(localEvents.userProperties).not.toHaveProperty('featureFlag_mobile_mood-tracker-modal');
});

test('never fails outside screens, while a screen keeps its value when analytics fails', async () => {
  setLocalFlags({ 'test-flag': true });
  jest.spyOn(amplitude, 'setAmplitudeUserProperties').mockRejectedValue(new Error('There is no connection.'));
  expect(await getBooleanFeatureVariant('test-flag')).toBe(true);
  const { result } = renderHook(() => useBooleanFeatureFlag('test-flag'));
  expect(result.current).toMatchObject({ flagValue: false, loading: true });
  await waitFor(() => expect(result.current).toMatchObject({ flagValue: false, loading: false }));
});

test('follows a flag only where that is asked for, and no longer than the screen is there', async () => {
  const { result, unmount } = renderHook(() => [useLiveBooleanFeatureFlag('test-flag'), useBooleanFeatureFlag('test-flag')]);
  await waitFor(() => expect(result.current.map(({ loading }) => loading)).toEqual([false, false]));
  act(() => setLocalFlags({ 'test-flag': true }));
  await waitFor(() => expect(result.current.map(({ flagValue }) => flagValue)).toEqual([true, false]));

  const onChange = jest.spyOn(flags, 'onChange');
  unmount();
  setLocalFlags({});
  renderHook(() => useLiveBooleanFeatureFlag('test-flag')).unmount();
  await getBooleanFeatureVariant('test-flag');
  expect(onChange).not.toHaveBeenCalled();
});

test('evaluates for the user, and for the device after a logout', async () => {
  const identify = jest.spyOn(flags, 'identify');
  await identifyUser(42);
  await removeLaunchDarklyUser();
  expect(identify.mock.calls.map(([{ key, anonymous }]) => [key, anonymous])).toEqual([
    ['42', undefined],
    [expect.stringMatching(/^anonymous-./), true],
  ]);
});
