import { CommonActions, StackActions } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { Text } from 'react-native';

import { renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';
import { appState } from '#/platform/appState';
import type { AppStateStatus } from '#/platform/appState/types';
import { localEvents } from '#/platform/localEvents';

import { StaticContentTimeTracker } from './StaticContentTimeTracker';

const { navigationRef } = navigationService;
const Content = () => <Text>Content</Text>;
const read = (seconds: number) => jest.advanceTimersByTime(1000 * seconds);
const sent = () => localEvents.events.map(({ name, properties }) => [name, properties.data]);

test('one stay is measured, however many pages are read; time with the app away does not count', () => {
  jest.useFakeTimers();
  let tellAppState = (_status: AppStateStatus) => {};
  jest.spyOn(appState, 'subscribe').mockImplementation((listener) => {
    tellAppState = listener;
    return () => {};
  });
  jest.spyOn(appState, 'current').mockReturnValue('active');

  renderScreen(<Text>Home</Text>, { screens: { StaticContent: Content }, overlays: <StaticContentTimeTracker /> });
  localEvents.events.length = 0;

  act(() => navigationRef.navigate('StaticContent', { target: 'faq', ad_location: 'home' }));
  read(10);
  act(() => navigationRef.dispatch(StackActions.push('StaticContent', { target: 'more' })));
  read(20);
  act(() => navigationRef.goBack());
  act(() => navigationRef.goBack());
  const stay = { static_content_name: 'faq', ad_location: 'home' };
  expect(sent()).toEqual([
    ['StaticContent--Start', stay],
    ['StaticContent--Duration', { ...stay, duration_seconds: 30 }],
  ]);

  localEvents.events.length = 0;
  act(() => navigationRef.dispatch(CommonActions.navigate('StaticContent', { target: 7 })));
  read(5);
  tellAppState('inactive');
  tellAppState('background');
  read(60);
  tellAppState('active');
  read(2);
  act(() => navigationRef.goBack());
  expect(sent()).toEqual([
    ['StaticContent--Start', {}],
    ['StaticContent--Duration', { duration_seconds: 5 }],
    ['StaticContent--Start', {}],
    ['StaticContent--Duration', { duration_seconds: 2 }],
  ]);
});
