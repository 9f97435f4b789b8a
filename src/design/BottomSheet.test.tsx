/*
 * Opens a menu and leaves it in each possible way, checking that `onHidden` comes after the
 * closing animation and not with the press. Fake timers let the test stand on either side of that
 * moment.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { BottomSheet } from './BottomSheet';
import { ThemeProvider } from './theme';

const onHidden = jest.fn();
const takePicture = jest.fn();

function PhotoMenu() {
  const [isOpen, setIsOpen] = useState(true);
  const menuItems = [
    { identifier: 'camera', label: 'Take picture', icon: 'camera-outline', callback: takePicture },
    { identifier: 'nothing', label: 'Do nothing', icon: 'close' },
  ];
  return (
    <ThemeProvider>
      <BottomSheet menuItems={menuItems} visible={isOpen} setVisibility={setIsOpen} hideCallback={onHidden} />
    </ThemeProvider>
  );
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

/**
 * Two menu items, the sheet's own cancel row and the backdrop, which is found by its label.
 */
const waysOut = ['Take picture', 'Do nothing', 'Cancel', 'Close menu'];

it.each(waysOut)('"%s" closes the sheet, which tells once it has gone', (name) => {
  render(<PhotoMenu />);
  // Lets the opening finish before anything is pressed.
  act(() => jest.advanceTimersByTime(1000));

  fireEvent.press(screen.getByRole('button', { name }));
  expect(takePicture).toHaveBeenCalledTimes(name === 'Take picture' ? 1 : 0);
  expect(onHidden).not.toHaveBeenCalled();

  act(() => jest.advanceTimersByTime(1000));
  expect(onHidden).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Cancel')).toBeNull();
});
