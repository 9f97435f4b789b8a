import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button, Text, View } from 'react-native';

import { unmuteNavigationEvents } from '#/analytics/events';
import { renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';
import { localEvents } from '#/platform/localEvents';

import { isInSight } from './screenWatch';
import { useAnalyticsViewEvent } from './useAnalyticsViewEvent';
import { useVisibilitySensor, useVisibilitySensorDeprecated } from './useVisibilitySensor';
import { ViewAnalyticsObservable, ViewAnalyticsObservableWithAnalyticsInfo } from './ViewAnalyticsObservable';

const { navigationRef } = navigationService;
const OtherScreen = () => <Text>Another screen</Text>;
const openOtherScreen = () => act(() => navigationRef.navigate('Saved'));
const comeBack = () => act(() => navigationRef.goBack());
const pass = (seconds: number) => act(() => jest.advanceTimersByTime(1000 * seconds));
const sentNames = () => localEvents.events.map(({ name }) => name);

const measure = jest.spyOn(View.prototype, 'measureInWindow');
/** The window of the tests is 750 wide and 1334 high. */
const placeAll = (x: number, y: number, width: number, height: number) =>
  measure.mockImplementation((tell) => tell(x, y, width, height));

beforeEach(() => {
  jest.useFakeTimers();
  localEvents.events.length = 0;
});

test.each<[string, place: [number, number, number, number], threshold: number, boolean]>([
  ['all of it', [0, 100, 750, 200], 1, true],
  ['exactly the window', [0, 0, 750, 1334], 1, true],
  ['taller than the window', [0, 0, 750, 1400], 1, false],
  ['half below the window', [0, 1234, 750, 200], 0.5, true],
  ['less than half', [0, 1235, 750, 200], 0.5, false],
  ['half above the window', [0, -100, 750, 200], 0.5, true],
  ['any of it', [0, 2000, 750, 200], 0, false],
  ['no height', [0, 100, 750, 0], 0, false],
  ['out to the right', [10, 100, 750, 200], 1, false],
  ['out to the left', [-750, 100, 750, 200], 1, false],
  ['begun left of the window', [-100, 100, 750, 200], 1, true],
])('%s in sight', (_what, [x, y, width, height], threshold, expected) => {
  expect(isInSight({ x, y, width, height }, threshold)).toBe(expected);
});

test('cards that come into sight are logged once at each focus, by one timer and without a redraw', () => {
  const redraw = jest.fn();
  const Card = () => {
    redraw();
    return <Text>Card</Text>;
  };
  const timers = jest.spyOn(globalThis, 'setInterval');
  placeAll(0, 2000, 750, 100);
  renderScreen(
    <>
      {['First', 'Second', 'Third'].map((featureName) => (
        <ViewAnalyticsObservableWithAnalyticsInfo key={featureName} analyticsInfo={{ featureName }}>
          <Card />
        </ViewAnalyticsObservableWithAnalyticsInfo>
      ))}
    </>,
    { screens: { Saved: OtherScreen } },
  );
  const drawn = redraw.mock.calls.length;

  // Held back while start-up is routing, then offered again.
  pass(2);
  placeAll(0, 100, 750, 100);
  pass(1);
  expect(sentNames()).toEqual([]);
  unmuteNavigationEvents();
  localEvents.events.length = 0;
  pass(5);
  expect(sentNames()).toEqual(['First--View', 'Second--View', 'Third--View']);
  expect(timers.mock.calls.filter(([, pause]) => pause === 1000)).toHaveLength(1);
  expect(redraw).toHaveBeenCalledTimes(drawn);

  openOtherScreen();
  measure.mockClear();
  pass(5);
  expect(measure).not.toHaveBeenCalled();

  comeBack();
  pass(2);
  expect(sentNames()).toHaveLength(6);
});

test('a look shorter than a second counts as none', () => {
  placeAll(0, 100, 750, 100);
  renderScreen(
    <ViewAnalyticsObservable eventName="Offer-Card-View">
      <Text>Offer</Text>
    </ViewAnalyticsObservable>,
    { screens: { Saved: OtherScreen } },
  );
  act(() => jest.advanceTimersByTime(900));
  openOtherScreen();
  pass(5);
  expect(sentNames()).toEqual([]);
});

test('screens log their view at each focus, and again when its data changes in value', () => {
  const Page = ({ tab }: { tab: string }) => {
    useVisibilitySensor({ featureName: 'Page', trackVisibility: true });
    useVisibilitySensor({ featureName: 'Silent' });
    useAnalyticsViewEvent('Tab-View', { tab });
    useVisibilitySensorDeprecated('user-viewPrivacy');
    return <Text>Page</Text>;
  };
  const Tabs = () => {
    const [tab, setTab] = useState('a');
    return (
      <>
        <Page tab={tab} />
        <Button title="Tab b" onPress={() => setTab('b')} />
      </>
    );
  };
  renderScreen(<Tabs />, { screens: { Saved: OtherScreen } });
  expect(sentNames()).toEqual(['Page--View', 'Tab-View', 'user-viewPrivacy']);

  fireEvent.press(screen.getByText('Tab b'));
  expect(localEvents.events.slice(3)).toEqual([{ name: 'Tab-View', properties: { data: { tab: 'b' } } }]);

  openOtherScreen();
  comeBack();
  expect(sentNames().slice(4)).toEqual(['Page--View', 'Tab-View']);
});
