/*
 * Renders the footer in a test screen and checks its buttons, its error toast and the height that
 * it publishes. The toast test runs on fake timers, and the height comes from a layout event fired
 * by hand, since no real layout takes place in tests. The last test leaves the footer out and
 * drives the route, the footer height and the floating button's focus through their hooks, to see
 * how they add up.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';

import { useSetFocusedRoute } from '#/navigation/focusedRoute';

import { AppContexts, renderScreen } from '../testing';
import { useBottomOffset } from './bottomOffset';
import { useFabContext } from './fab';
import { FixedFooter, type FixedFooterProps } from './FixedFooter';
import { useFixedFooterContext } from './fixedFooterContext';

const primaryButtonProps = { buttonText: 'Save', testID: 'save' };

test.each<{ secondaryButtonProps: FixedFooterProps['secondaryButtonProps']; buttons: number }>([
  { secondaryButtonProps: undefined, buttons: 1 },
  { secondaryButtonProps: { buttonText: 'Cancel' }, buttons: 2 },
  { secondaryButtonProps: { buttonText: 'Cancel', styleVariant: 'text' }, buttons: 2 },
  { secondaryButtonProps: { buttonText: 'Cancel', hidden: true }, buttons: 1 },
])('draws $buttons buttons for $secondaryButtonProps', ({ secondaryButtonProps, buttons }) => {
  renderScreen(<FixedFooter primaryButtonProps={primaryButtonProps} secondaryButtonProps={secondaryButtonProps} />);
  expect(screen.getAllByRole('button')).toHaveLength(buttons);
});

test('shows each error above the buttons for its own time, also the same one again', async () => {
  jest.useFakeTimers();
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
  // Read at press time, so the loop below changes what the same button reports.
  let message = '';
  function Page() {
    const [error, setError] = useState<string | null>(null);
    return (
      <FixedFooter
        primaryButtonProps={{ ...primaryButtonProps, onPress: () => setError(message) }}
        errorProps={{ error, setError, duration: 3000 }}
      />
    );
  }
  renderScreen(<Page />);
  for (message of ['Please enter a name', 'Please enter an age', 'Please enter an age']) {
    fireEvent.press(screen.getByText('Save'));
    await pass(2500);
    // The second and third errors are equal. The third still stands 5000 ms after the second
    // press, past the 3000 ms of one toast, so its time began anew with the third press.
    expect(screen.getByRole('alert', { name: message })).toBeOnTheScreen();
  }
  // 2500 + 1500 = 4000 ms after the last press, which is over 3000.
  await pass(1500);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('publishes the height of its buttons while it is there', () => {
  function Page() {
    const [isOpen, setIsOpen] = useState(true);
    return (
      <>
        <Text>{`Covered: ${useFixedFooterContext().footerHeight}`}</Text>
        {isOpen ? <FixedFooter primaryButtonProps={{ ...primaryButtonProps, onPress: () => setIsOpen(false) }} /> : null}
      </>
    );
  }
  renderScreen(<Page />);
  fireEvent(screen.getByTestId('save'), 'layout', { nativeEvent: { layout: { height: 88 } } });
  expect(screen.getByText('Covered: 88')).toBeOnTheScreen();
  fireEvent.press(screen.getByTestId('save'));
  expect(screen.getByText('Covered: 0')).toBeOnTheScreen();
});

test('the bottom offset adds up what covers the focused screen', () => {
  const { result } = renderHook(
    () => ({
      offset: useBottomOffset(),
      showRoute: useSetFocusedRoute(),
      ...useFabContext(),
      setFooterHeight: useFixedFooterContext().setFooterHeight,
    }),
    { wrapper: AppContexts },
  );
  const after = (change: () => void) => {
    act(change);
    return result.current.offset;
  };
  expect(after(() => result.current.showRoute('CommunityPost'))).toBe(62);
  expect(after(() => result.current.showRoute('CommunityPostList'))).toBe(45);
  expect(after(() => result.current.showRoute('Home'))).toBe(60);
  // The footer adds its height to the route's own offset: 60 + 88 = 148.
  expect(after(() => result.current.setFooterHeight(88))).toBe(148);
  expect(after(() => result.current.setFooterHeight(0))).toBe(60);

  // Two buttons in focus: both have to go.
  const { focusFAB, unfocusFAB } = result.current;
  expect(after(() => [focusFAB, focusFAB, unfocusFAB].forEach((change) => change()))).toBe(132);
  // One focus is left, so the second unfocus is one too many. The count must stop at zero: from -1
  // the next focus would bring it only to 0, and the offset would stay 60 instead of 132.
  expect(after(() => [unfocusFAB, unfocusFAB].forEach((change) => change()))).toBe(60);
  expect(after(focusFAB)).toBe(132);
});
