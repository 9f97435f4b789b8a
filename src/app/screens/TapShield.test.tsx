import { act, fireEvent, screen } from '@testing-library/react-native';
import { Pressable, Text } from 'react-native';

import { renderScreen } from '#/design/testing';

import { TapShield } from './TapShield';

jest.unmock('./TapShield');

test('a screen takes no press in its first moment', () => {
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
});
