/*
 * Checks the percentage that the bar reports to screen readers, for progress given directly and
 * for progress estimated from item counts.
 */
import { render, screen } from '@testing-library/react-native';

import { ProgressBar, type ProgressBarProps } from './ProgressBar';

// Passes the children straight through, so the bar renders without the analytics wrapper around
// it.
jest.mock('#/analytics/viewTracking/ViewAnalyticsObservable', () => ({
  ViewAnalyticsObservableWithAnalyticsInfo: ({ children }: { children: unknown }) => children,
}));

// 48 of 12 items is a ratio of 4, so 0.95 + 0.05 * 0.5 = 0.975, shown as 98. In the last case the
// range is negative and the lower end, 60, wins.
it.each<[ProgressBarProps, number]>([
  [{ type: 'determinate', progress: 0.4 }, 40],
  [{ type: 'neverEnding', itemsCompleted: 0 }, 0],
  [{ itemsCompleted: 1 }, 35],
  [{ itemsCompleted: 6 }, 72],
  [{ itemsCompleted: 12 }, 95],
  [{ itemsCompleted: 48 }, 98],
  [{ itemsCompleted: 12, minProgress: 0.2, maxProgress: 0.7 }, 68],
  [{ minProgress: 0.2 }, 20],
  [{ itemsCompleted: 1, estimatedItemsToComplete: 0, maxProgress: 0.7 }, 70],
  [{ itemsCompleted: 5, minProgress: 0.6, maxProgress: 0.5 }, 60],
])('%j shows %i %%', (props, percent) => {
  render(<ProgressBar {...props} />);
  expect(screen.getByRole('progressbar')).toHaveAccessibilityValue({ now: percent });
});
