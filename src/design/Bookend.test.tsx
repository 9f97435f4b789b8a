/*
 * Renders a row with a text button, an icon button and a disabled one, and checks their names and
 * the actions that they run.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { Bookend } from './Bookend';

/**
 * Jest lifts `jest.mock` above the other code and lets its factory use outer variables only if
 * their names start with `mock`. This one is read when the hook runs, after it has been set.
 */
const mockExecuteAction = jest.fn();
jest.mock('#/navigation/actions/useExecuteAction', () => ({
  useExecuteAction: () => ({ executeAction: mockExecuteAction }),
}));
jest.mock('#/analytics/viewTracking/ViewAnalyticsObservable', () => ({
  ViewAnalyticsObservableWithAnalyticsInfo: ({ children }: { children: unknown }) => children,
}));

it('runs the actions of its buttons, named also where an icon stands for the text', () => {
  const action: DataDrivenAction = { type: 'rateApp', payload: {} };
  const buttons = [
    { text: 'More', action },
    { text: 'Options', icon: 'dots-vertical', action },
    { text: 'Later', action, disabled: true },
  ];
  render(<Bookend justifier="Updated today" buttons={buttons} />);
  expect(screen.getByText('Updated today')).toBeOnTheScreen();
  expect(screen.queryByText('Options')).toBeNull();

  for (const { text } of buttons) fireEvent.press(screen.getByRole('button', { name: text }));
  // Three presses but two calls: the disabled button ignores its own.
  expect(mockExecuteAction.mock.calls).toEqual([[action], [action]]);
});
