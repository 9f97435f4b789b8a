import { act } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';

import { useTapCheck } from '#/app/secondTap';
import { ModalBox } from '#/design/modal/ModalBox';
import { SlidingSheet } from '#/design/SlidingSheet';
import { renderScreen } from '#/design/testing';
import { showAlert } from '#/platform/alerts';
import { pressAlertButton } from '#/platform/alerts/local';
import { areTapsPaused } from '#/platform/tapPause';

import { TapShield } from './TapShield';

let show: (what?: 'box' | 'sheet') => void;

function Page() {
  const [shows, setShows] = useState<'box' | 'sheet'>();
  useTapCheck();
  useEffect(() => void (show = setShows), []);
  return (
    <TapShield>
      <ModalBox visible={shows === 'box'}>
        <Text>Box</Text>
      </ModalBox>
      <SlidingSheet visible={shows === 'sheet'} onClose={() => {}} backdropLabel="Close" testID="Sheet">
        <Text>Sheet</Text>
      </SlidingSheet>
    </TapShield>
  );
}

test('nothing takes a press in the first moment after a page, a box, a sheet or an alert has come or gone', () => {
  jest.useFakeTimers();
  renderScreen(<Page />);
  const changes = [
    () => {},
    () => show('box'),
    () => show('sheet'),
    () => show(),
    () => showAlert({ title: 'Sure?' }),
    () => pressAlertButton('OK'),
  ];
  for (const change of changes) {
    act(change);
    expect(areTapsPaused()).toBe(true);
    act(() => jest.advanceTimersByTime(300));
    expect(areTapsPaused()).toBe(false);
  }
});
