import { CommonActions, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { Circle } from 'react-native-svg';

import {
  ProgressCircleAnimationContextProvider,
  useProgressCircleAnimationContextProviderValue,
  type ProgressCircleAnimation,
} from '#/design/page/progressCircleAnimation';
import { useJourneyTrackerScroll } from '#/design/page/useJourneyTrackerScroll';
import { navigationService } from '#/navigation/navigationService';

import { ProgressCircle } from './ProgressCircle';

const Stack = createNativeStackNavigator();
const { navigationRef } = navigationService;
const TRACKER_HEIGHT = 300;

let shared: ProgressCircleAnimation;
const drawPage = jest.fn();

function WithTracker() {
  drawPage();
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker: true, shouldHandleJourneyTrackerAnimation: true });
  return <ScrollView testID="page" onScroll={onScroll} />;
}

function WithoutTracker() {
  useJourneyTrackerScroll({ hasJourneyTracker: false, shouldHandleJourneyTrackerAnimation: true });
  return null;
}

function Bystander() {
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker: true, shouldHandleJourneyTrackerAnimation: false });
  return <ScrollView testID="bystander" onScroll={onScroll} />;
}

function App() {
  const value = useProgressCircleAnimationContextProviderValue();
  useEffect(() => {
    shared = value;
  }, [value]);
  return (
    <ProgressCircleAnimationContextProvider value={value}>
      <ProgressCircle percentage={50} />
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={WithTracker} />
          <Stack.Screen name="News" component={WithoutTracker} />
          <Stack.Screen name="Saved" component={Bystander} />
        </Stack.Navigator>
      </NavigationContainer>
    </ProgressCircleAnimationContextProvider>
  );
}

beforeEach(() => {
  jest.useFakeTimers();
  render(<App />);
  act(() => shared.trackerHeight.set(TRACKER_HEIGHT));
});

const pass = (milliseconds = 1100) => act(() => jest.advanceTimersByTime(milliseconds));
const scroll = (y: number, page = 'page') =>
  fireEvent.scroll(screen.getByTestId(page), { nativeEvent: { contentOffset: { y } } });
const circles = () => screen.UNSAFE_root.findAll(({ type }) => type === Circle).map(({ props }) => props);
/** How much of the arc is drawn, in percent. */
const filled = () => {
  const { strokeDasharray, strokeDashoffset } = circles()[1] ?? {};
  const [circumference] = [strokeDasharray].flat();
  return Math.round(100 * (1 - Number(strokeDashoffset) / Number(circumference)));
};

test('the ring fills once the tracker is out of sight, and the page is not drawn again for it', () => {
  drawPage.mockClear();
  scroll(299);
  pass();
  expect(filled()).toBe(0);
  scroll(300);
  pass();
  expect(filled()).toBe(50);
  scroll(0);
  pass();
  expect(filled()).toBe(0);
  expect(drawPage).not.toHaveBeenCalled();
});

test('it shows how the page in front was left; a page without tracker fills it', () => {
  scroll(100);
  act(() => navigationRef.dispatch(CommonActions.navigate('News')));
  expect(shared.scrollPositionRef.current).toBe(TRACKER_HEIGHT);
  act(() => navigationRef.goBack());
  expect(shared.scrollPositionRef.current).toBe(100);

  act(() => navigationRef.dispatch(CommonActions.navigate('Saved')));
  scroll(900, 'bystander');
  expect(shared.scrollPositionRef.current).toBe(100);
});

test('back at the top, the track stays until it has fully come', () => {
  scroll(300);
  pass(100);
  scroll(0);
  pass(300);
  expect(circles()[0]?.opacity).toBeGreaterThan(0);
  pass(2000);
  expect(circles()[0]?.opacity).toBe(0);
});
