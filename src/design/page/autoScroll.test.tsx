import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { useEffect } from 'react';
import { FlatList, View } from 'react-native';

import { AppProviders } from '#/app/AppProviders';
import { CardPageFlatList } from '#/content/pages/CardPageFlatList';
import { navigationService } from '#/navigation/navigationService';
import type { RouteName } from '#/navigation/routeTypes';

import { numRoutesBetweenOriginAndTargetRoute, useAutoScrollContext } from './autoScroll';
import { StandardPage } from './StandardPage';

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

const Stack = createNativeStackNavigator();
const { navigationRef } = navigationService;

const CARDS = [
  { type: 'titleRow', title: 'Home' },
  { type: 'cluster', elements: [{ type: 'fullBleedCard', cardId: 'walk', title: 'A short walk' }] },
];

let context: ReturnType<typeof useAutoScrollContext>;
function Watcher() {
  const latest = useAutoScrollContext();
  useEffect(() => {
    context = latest;
  });
  return null;
}

const Home = () => <CardPageFlatList content={CARDS} />;

/** Sends the user back to the card that opened it. */
function Article() {
  const { setAutoScrollTargetId, setOriginRoute, setTargetRoute } = useAutoScrollContext();
  useEffect(() => {
    setAutoScrollTargetId('walk');
    setOriginRoute('StaticContent');
    setTargetRoute('Home');
  }, [setAutoScrollTargetId, setOriginRoute, setTargetRoute]);
  return <StandardPage />;
}

/** After a logged symptom: a target without a trip. */
function SymptomLog() {
  const { setAutoScrollTargetId, setTargetRoute } = useAutoScrollContext();
  useEffect(() => {
    setAutoScrollTargetId('trackers-and-reminders');
    setTargetRoute('Home');
  }, [setAutoScrollTargetId, setTargetRoute]);
  return <StandardPage />;
}

const scrollTo = jest.spyOn(FlatList.prototype, 'scrollToOffset').mockImplementation(() => {});

beforeEach(async () => {
  jest.useFakeTimers();
  scrollTo.mockClear();
  // The list begins 100 below the top of the window (its mark has no looks); the card stands 640 further down.
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(function (this: View, report) {
    report(0, this.props.style ? 740 : 100, 360, 200);
  });
  render(<Screens />);
  await act(async () => {});
});

function Screens() {
  return (
    <AppProviders>
      <Watcher />
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Home} />
          <Stack.Screen name="StaticContent" component={Article} />
          <Stack.Screen name="SymptomsModal" component={SymptomLog} />
          <Stack.Screen name="Discover" component={StandardPage} />
          <Stack.Screen name="News" component={StandardPage} />
        </Stack.Navigator>
      </NavigationContainer>
    </AppProviders>
  );
}

function visit(...routes: RouteName[]) {
  for (const name of routes) act(() => navigationRef.dispatch({ type: 'NAVIGATE', payload: { name, pop: true } }));
}

test('after a trip the list scrolls back to the card, wherever it stands in the list', () => {
  visit('StaticContent', 'Discover', 'Home');
  expect(scrollTo.mock.calls).toEqual([[{ offset: 632.5, animated: true }]]);
  expect(context.autoScrollTargetId).toBeUndefined();
});

test('a longer trip ends it', () => {
  visit('StaticContent', 'Discover', 'News', 'Home');
  expect(scrollTo).not.toHaveBeenCalled();
  expect(context.autoScrollTargetId).toBeUndefined();
});

test('a target without an origin records no routes, and the next article scrolls Home back all the same', () => {
  visit('SymptomsModal', 'Home', 'Discover', 'Home', 'News');
  expect(context).toMatchObject({ autoScrollTargetId: 'trackers-and-reminders', routeHistory: [] });
  expect(scrollTo).not.toHaveBeenCalled();

  visit('StaticContent', 'Discover', 'Home');
  expect(scrollTo).toHaveBeenCalledTimes(1);
});

test.each<[RouteName[], number | undefined]>([
  [['StaticContent', 'ResourcesTopNavigator', 'Discover', 'Home'], 2],
  [['Home', 'StaticContent', 'Discover', 'Home'], -1],
  [['StaticContent', 'Discover'], undefined],
])('the way %j has the length %s', (history, length) => {
  expect(numRoutesBetweenOriginAndTargetRoute('StaticContent', 'Home', history)).toBe(length);
});
