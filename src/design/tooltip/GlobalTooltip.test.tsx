import { CommonActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';

import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { navigationService } from '#/navigation/navigationService';

import { renderScreen } from '../testing';
import { calculateTooltipArrowLeftRatio } from './BottomTabBarTooltip';
import { GlobalTooltip } from './GlobalTooltip';
import { useTooltipContext } from './tooltipContext';

jest.mock('#/navigation/actions/executeAction');
const { executeAction } = jest.requireMock('#/navigation/actions/executeAction');

const tooltip = { current: {} as ReturnType<typeof useTooltipContext> };

function Screen() {
  const context = useTooltipContext();
  useEffect(() => {
    tooltip.current = context;
  });
  return <Text>Screen</Text>;
}

const goTo = (name: string) =>
  act(() => navigationService.navigationRef.dispatch(CommonActions.navigate(name, {}, { pop: true })));

test('a tooltip shows only while a bottom tab is in front, until it is tapped', () => {
  renderScreen(<Screen />, { screens: { Home: Screen }, overlays: <GlobalTooltip /> });
  act(() => tooltip.current.setVisibleTooltipKey('bottomTabBarTooltip'));
  expect(screen.queryByText('Tap here to access more')).toBeNull();

  goTo('Home');
  expect(screen.getByText('Tap here to access more')).toBeOnTheScreen();
  goTo('Profile');
  expect(screen.queryByText('Tap here to access more')).toBeNull();
  goTo('Home');

  const onClickAction = { type: 'navigate', payload: { routeName: 'Discover' } } as const;
  act(() => tooltip.current.setTooltipOptions({ title: 'New', text: 'Read it again here', onClickAction }));
  fireEvent.press(screen.getByText('Read it again here'));
  expect(executeAction).toHaveBeenCalledWith(onClickAction);
  expect(tooltip.current.visibleTooltipKey).toBeUndefined();
  expect(screen.queryByText('Read it again here')).toBeNull();
});

test('the tooltip of the bell is remembered as seen', async () => {
  renderScreen(<Screen />, { route: 'Home', overlays: <GlobalTooltip /> });
  act(() => tooltip.current.setVisibleTooltipKey('notificationIconTooltip'));
  expect(screen.getByText('You have unread notifications. Tap to read.')).toBeOnTheScreen();
  await waitFor(async () =>
    expect(await AppAsyncStorage.getBoolean(APP_STORAGE_KEYS.hasViewedNotificationIconTooltip)).toBe(true),
  );
});

const ALL_TABS = ['Home', 'Tracker', 'Treatment', 'Community', 'Resources'];

test.each([
  { label: 'Community', tabs: ALL_TABS, ratio: 0.7 },
  { label: 'Resources', tabs: ALL_TABS, ratio: 0.9 },
  { label: 'Library', tabs: ALL_TABS, ratio: 0.9 },
  { label: 'Resources', tabs: ['Home', 'Resources'], ratio: 0.75 },
])('the arrow for $label among $tabs.length tabs', ({ label, tabs, ratio }) => {
  expect(calculateTooltipArrowLeftRatio(label, tabs)).toBeCloseTo(ratio);
});
