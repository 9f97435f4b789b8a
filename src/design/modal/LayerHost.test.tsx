import { act, render, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { DeviceEventEmitter, StyleSheet, Text, View } from 'react-native';

import { pressLocalBackKey } from '#/platform/backKey/local';

import { BackKey } from '../page/BackKey';
import { AppContexts, renderScreen } from '../testing';
import { Floating } from './Floating';
import { ModalBox } from './ModalBox';

type Name = 'first' | 'second' | 'firm';

let open: (...names: Name[]) => void;

function Page() {
  const [names, setNames] = useState<Name[]>([]);
  useEffect(() => void (open = (...next) => setNames(next)), []);
  const box = (name: Name, onBackKey?: () => void) => (
    <ModalBox visible={names.includes(name)} onBackKey={onBackKey}>
      <Text>{name}</Text>
    </ModalBox>
  );
  return (
    <>
      <Text>page</Text>
      {box('second', () => setNames(['first']))}
      {box('first', () => setNames([]))}
      {box('firm')}
      {/* Both are new after each change, as on a page that loads late or has come back. */}
      <BackKey key={`question ${names.length}`} answer={askAtLast} />
      <Floating key={`button ${names.length}`}>
        <Text>button</Text>
      </Floating>
    </>
  );
}

function askAtLast() {
  open('firm');
  return true;
}

test('what opened last is all that can be reached, and all that the back key asks', () => {
  jest.useFakeTimers();
  renderScreen(<Page />);
  const reachable = () => screen.queryAllByText(/./).map(({ props }) => props.children);
  function after(change: () => void) {
    act(change);
    act(() => jest.advanceTimersByTime(1000));
    return reachable();
  }
  const pressBack = () => void pressLocalBackKey();
  expect(reachable()).toEqual(['page', 'button']);
  expect(after(() => open('first'))).toEqual(['first']);
  expect(after(() => open('first', 'second'))).toEqual(['second']);
  expect(after(pressBack)).toEqual(['first']);
  expect(after(pressBack)).toEqual(['page', 'button']);
  expect(after(pressBack)).toEqual(['firm']);
  expect(after(pressBack)).toEqual(['firm']);
});

test.each([[undefined], [() => {}]])('a box has a button beside it only where a press there closes it: %p', (onDismiss) => {
  render(<ModalBox onDismiss={onDismiss}>{null}</ModalBox>, { wrapper: AppContexts });
  expect(screen.queryAllByRole('button')).toHaveLength(onDismiss ? 1 : 0);
});

test('a box leaves the keyboard its place', () => {
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation((report) => report(0, 640, 360, 0));
  renderScreen(<ModalBox>{null}</ModalBox>);
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 340 } }));
  // The rest is the phone's own bar, which boxes keep clear of anyway.
  expect(StyleSheet.flatten(screen.getByTestId('KeyboardSpace').props.style).height).toBe(284);
});
