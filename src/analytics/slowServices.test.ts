import { setAnalyticsUserProperties } from '#/marketing/userProperties';

import { timerAsync } from './performance';

const mockFlush = jest.fn(() => new Promise(() => {}));
const mockSetUserProperties = jest.fn();

jest.mock('#/platform/analyticsClient', () => ({
  createAnalyticsClient: () => ({
    start: () => new Promise(() => {}),
    flush: mockFlush,
    setUserProperties: mockSetUserProperties,
  }),
}));
jest.mock('#/platform/performanceMonitor', () => ({ performanceMonitor: { start: () => new Promise(() => {}) } }));

test('services that never answer hold nobody up', async () => {
  jest.useFakeTimers();
  const firstReads = Promise.all([setAnalyticsUserProperties({ flag: 1 }), setAnalyticsUserProperties({ flag: 2 })]);
  await jest.advanceTimersByTimeAsync(250);
  await firstReads;

  await setAnalyticsUserProperties({ flag: 3 });
  expect(mockSetUserProperties).toHaveBeenLastCalledWith({ flag: 3 });
  expect(mockFlush).toHaveBeenCalledTimes(1);

  expect(await timerAsync('mobile.user_registration', async () => 'done')).toBe('done');
  await expect(timerAsync('mobile.user_registration', () => Promise.reject(new Error('No')))).rejects.toThrow('No');
});
