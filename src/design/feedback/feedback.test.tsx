/*
 * Checks the error dialog, the loading page and the error boundary by what a person sees and
 * presses. The dialog tests set messages from outside a small host page and move fake time past
 * the closing animation. The others look at the back key and at drawing again after a failure.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';

import { pressLocalBackKey } from '#/platform/backKey/local';

import { AppContexts, renderScreen } from '../testing';
import { ErrorBoundary } from './ErrorBoundary';
import { ErrorModal } from './ErrorModal';
import { LoadingPage } from './LoadingPage';

jest.mock('#/analytics/errors');
const { trackError } = jest.requireMock('#/analytics/errors');

describe('the error dialog', () => {
  let setMessage: (message: string) => void;

  function Page({ onErrorOk }: { onErrorOk?: () => void }) {
    const [message, setState] = useState('');
    // Hands the state setter out of the component, so that a test can send messages the way a
    // screen would.
    setMessage = setState;
    return <ErrorModal errorMessage={message} setErrorMessage={setState} onErrorOk={onErrorOk} />;
  }

  // Advances the fake clock inside `act`, so that state changes made by timers are drawn before
  // the next check.
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

  beforeEach(() => {
    jest.useFakeTimers();
  });

  test('shows each new text at once and closes with "OK"', async () => {
    const onErrorOk = jest.fn();
    render(<Page onErrorOk={onErrorOk} />, { wrapper: AppContexts });
    expect(screen.queryByText('Error')).toBeNull();

    act(() => setMessage('Wrong code'));
    act(() => setMessage('Code expired'));
    expect(screen.getByText('Code expired')).toBeOnTheScreen();

    fireEvent.press(screen.getByText('OK'));
    await pass(1000);
    expect(onErrorOk).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('Error')).toBeNull();

    // "OK" has set the host's message back to an empty text, so the same words count as a change
    // and open the dialog again.
    act(() => setMessage('Code expired'));
    expect(screen.getByText('Code expired')).toBeOnTheScreen();
  });

  test('a text that arrives while the dialog closes stays', async () => {
    render(<Page />, { wrapper: AppContexts });
    act(() => setMessage('Wrong code'));
    fireEvent.press(screen.getByText('OK'));
    // Only 100 ms pass, so the new text comes in mid-closing; the 2000 ms after it let the earlier
    // closing run out.
    await pass(100);
    act(() => setMessage('Code expired'));
    await pass(2000);
    expect(screen.getByText('Code expired')).toBeOnTheScreen();
  });
});

test('a loading page without back button holds the user', () => {
  renderScreen(<LoadingPage hideBackButton />);
  expect(screen.queryByTestId('BackButton')).toBeNull();
  expect(pressLocalBackKey()).toBe(true);
  screen.unmount();

  renderScreen(<LoadingPage />);
  expect(screen.getByTestId('BackButton')).toBeOnTheScreen();
  expect(pressLocalBackKey()).toBe(false);
});

test('a failure to draw is reported and replaces the app for good', () => {
  // React logs caught errors to the console; this keeps the test's output quiet.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  function App({ isBroken }: { isBroken: boolean }) {
    if (isBroken) throw new Error('no such icon');
    return <Text>Home</Text>;
  }
  const app = (isBroken: boolean) => <ErrorBoundary><App isBroken={isBroken} /></ErrorBoundary>;
  const { rerender } = render(app(false));
  rerender(app(true));
  // The child could draw again now, yet the apology has to stay.
  rerender(app(false));
  expect(screen.queryByText('Home')).toBeNull();
  expect(screen.getByText('Sorry! Something unexpected happened.')).toBeOnTheScreen();
  expect(trackError).toHaveBeenCalledWith(new Error('no such icon'), { componentStack: expect.any(String) });
});
