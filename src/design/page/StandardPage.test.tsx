/*
 * Opens the page frame on top of another screen and checks who answers the device's back key, when
 * header and footer are drawn, what scrolling reports and how the open keyboard shortens the page.
 * Back presses and keyboard events are raised by hand, through `pressLocalBackKey` and
 * `DeviceEventEmitter`. Navigation runs through the shared `navigationRef`, so a test can read the
 * current route after a press.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet, Text, View } from 'react-native';

import { navigationService } from '#/navigation/navigationService';
import type { RouteParams } from '#/navigation/routeTypes';
import { pressLocalBackKey } from '#/platform/backKey/local';

import { renderScreen } from '../testing';
import { StandardPage, type StandardPageProps } from './StandardPage';
import { useBlockHardwareBackPress } from './useBlockHardwareBackPress';

const { navigationRef } = navigationService;

/** A page that was opened from another one. */
function openPage(props: StandardPageProps = {}, params?: RouteParams) {
  // The page lies on top of a first screen, so going back has somewhere to land: the tests below
  // expect the route `Profile` there.
  renderScreen(<Text>First page</Text>, {
    screens: {
      Feedback: () => (
        <StandardPage {...props}>
          <Text>Body</Text>
        </StandardPage>
      ),
      Saved: () => <Text>Third page</Text>,
    },
  });
  act(() => navigationRef.navigate('Feedback', params));
}

function pressBackKey() {
  // The answer leaves the `act` callback through a variable. True means that the page took the
  // key; false leaves it to the navigator.
  let isConsumed = false;
  act(() => {
    isConsumed = pressLocalBackKey();
  });
  return isConsumed;
}

describe('back', () => {
  // `onBack` wins over both flags and also consumes the key. Without it the key passes on only if
  // `standardBackBehavior` is set and the key isn't disabled; a page with neither swallows it.
  test.each([
    { given: 'onBack', props: { onBack: true, disableAndroidBackButton: true }, consumed: true, calls: 1 },
    { given: 'both', props: { onBack: true, standardBackBehavior: true }, consumed: true, calls: 1 },
    { given: 'the standard behaviour', props: { standardBackBehavior: true }, consumed: false, calls: 0 },
    {
      given: 'a disabled key',
      props: { standardBackBehavior: true, disableAndroidBackButton: true },
      consumed: true,
      calls: 0,
    },
    { given: 'nothing', props: {}, consumed: true, calls: 0 },
  ])('the device key with $given', ({ props: { onBack, ...props }, consumed, calls }) => {
    const leave = jest.fn();
    openPage({ ...props, onBack: onBack ? leave : undefined });
    expect(pressBackKey()).toBe(consumed);
    expect(leave).toHaveBeenCalledTimes(calls);
  });

  test('the header button goes back in the navigator, whatever the device key does', () => {
    const leave = jest.fn();
    openPage({ standardBackBehavior: true, onBack: leave });
    fireEvent.press(screen.getByRole('button', { name: 'Back' }));
    expect(leave).not.toHaveBeenCalled();
    expect(navigationRef.getCurrentRoute()?.name).toBe('Profile');
  });

  test('a link holds nobody on a page without a way out', () => {
    // Without the link this page would swallow the key, as the row "nothing" shows. `isFromLink`
    // turns on the standard behaviour because there is no `onBack`.
    openPage({}, { isFromLink: true });
    expect(pressBackKey()).toBe(false);
    fireEvent.press(screen.getByRole('button', { name: 'Back' }));
    expect(navigationRef.getCurrentRoute()?.name).toBe('Profile');
  });

  test('a covered page leaves the device key alone', () => {
    // A page without props consumes the key, so the false below comes from its being covered.
    openPage();
    act(() => navigationRef.navigate('Saved'));
    expect(pressBackKey()).toBe(false);
    act(() => navigationRef.goBack());
    expect(pressBackKey()).toBe(true);
  });
});

test('the header needs more than a title', () => {
  openPage({ navBarTitle: 'Saved items' });
  expect(screen.queryByText('Saved items')).toBeNull();

  openPage({ navBarTitle: 'Saved items', navBarChildren: [<Text key="edit">Edit</Text>] });
  expect(screen.getByRole('header', { name: 'Saved items' })).toBeOnTheScreen();
  expect(screen.getByText('Edit')).toBeOnTheScreen();
});

test.each([
  { body: 'a scroll view', props: {}, footers: 1 },
  { body: 'a fixed view', props: { disableScroll: true }, footers: 1 },
  { body: 'a safe-area view', props: { useSafeAreaView: true }, footers: 1 },
  { body: 'the children alone', props: { hasBlendableFooter: true }, footers: 0 },
])('with $body as body the footer is drawn $footers times', ({ props, footers }) => {
  openPage({ ...props, footerComponent: <Text>Save</Text> });
  expect(screen.queryAllByText('Save')).toHaveLength(footers);
});

test('reports whether it stands below its top when scrolling comes to rest', () => {
  const setHasScrolled = jest.fn();
  openPage({ setHasScrolled });
  const body = screen.getByTestId('standardPage-keyboardAwareScrollView');
  const at = (y: number) => ({ nativeEvent: { contentOffset: { y } } });

  // A drag reports true before any offset is looked at. The resting offsets then give false at 5
  // and true at 6, so a few points still count as the top.
  fireEvent(body, 'scrollBeginDrag');
  fireEvent(body, 'scrollEndDrag', at(5));
  fireEvent(body, 'momentumScrollEnd', at(6));
  expect(setHasScrolled.mock.calls).toEqual([[true], [false], [true]]);
});

describe('with the keyboard open', () => {
  const keyboardSpace = () => StyleSheet.flatten(screen.getByTestId('KeyboardSpace').props.style).height;

  beforeEach(() => {
    // The page ends above the phone's own bar, 624 points down.
    jest
      .spyOn(View.prototype, 'measureInWindow')
      .mockImplementation((report) => report(0, 624 - keyboardSpace(), 360, keyboardSpace()));
  });

  test('body and footer end where the keyboard begins', () => {
    openPage({ footerComponent: <Text>Save</Text> });
    act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 340 } }));
    expect(keyboardSpace()).toBe(284);

    // The space is already 284 high, so it is now measured from y 340: 340 + 284 - 300 = 324. Its
    // own height has to be counted in, or this event would give 40.
    act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 300 } }));
    expect(keyboardSpace()).toBe(324);

    act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
    expect(keyboardSpace()).toBe(0);
  });

  test('a page may keep its place', () => {
    openPage({ disableKeyboardAvoiding: true });
    expect(screen.queryByTestId('KeyboardSpace')).toBeNull();
  });
});

test('a screen can block the device key for as long as it is there', () => {
  const { result, unmount } = renderHook(() => useBlockHardwareBackPress(true));
  expect(pressBackKey()).toBe(true);
  act(() => result.current[1](false));
  expect(pressBackKey()).toBe(false);
  // Blocked again first, so that the last false is the work of the unmount and not of the switch.
  act(() => result.current[1](true));
  unmount();
  expect(pressBackKey()).toBe(false);
});
