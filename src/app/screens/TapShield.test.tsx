import { act, fireEvent, screen } from '@testing-library/react-native';
import { Pressable, Text } from 'react-native';

import { renderScreen } from '#/design/testing';
import { showAlert } from '#/platform/alerts';
import { pressAlertButton } from '#/platform/alerts/local';

import { TapShield } from './TapShield';

jest.unmock('./TapShield');

test('a screen takes no press in its first moment, nor right after an alert', () => {
  jest.useFakeTimers();
  const onPress = jest.fn();
  renderScreen(
    <TapShield>
      <Pressable onPress={onPress}>
        <Text>Next</Text>
      </Pressable>
    </TapShield>,
  );
  fireEvent.press(screen.getByText('Next'));
  expect(onPress).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(300));
  fireEvent.press(screen.getByText('Next'));
  expect(onPress).toHaveBeenCalledTimes(1);

  showAlert({ title: 'Sure?' });
  act(() => pressAlertButton('OK'));
  fireEvent.press(screen.getByText('Next'));
  expect(onPress).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(300));
  fireEvent.press(screen.getByText('Next'));
  expect(onPress).toHaveBeenCalledTimes(2);
});
