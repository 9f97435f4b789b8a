/*
 * Checks which virtual tabs appear above a given navigation stack, which one is marked as
 * selected, and what a press does. `openWebPage` renders the bar and then resets the stack, `tabs`
 * reads the drawn labels back, and the profile and the cached navigation structure decide which
 * tabs exist.
 */
import { CommonActions } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { setQueryData } from '#/base/queries/queryClient';
import { renderScreen } from '#/design/testing';
import { navigationService } from '#/navigation/navigationService';
import { useUserProfile } from '#/user/useUserProfile';

import { VirtualBottomTabBar } from './VirtualBottomTabBar';

jest.mock('#/analytics/events');
jest.mock('#/user/useUserProfile');

const { navigationRef } = navigationService;
/**
 * Each tab's testID ends in its label, so cutting the prefix off leaves the labels in drawing
 * order; `state` can narrow them to the selected ones.
 */
const tabs = (state?: object) =>
  screen.queryAllByRole('tab', state).map((tab) => tab.props.testID.replace('VirtualTab-', ''));

/** A web page above whatever lies in the stack. */
function openWebPage(...routesBelow: { name: string }[]) {
  renderScreen(<VirtualBottomTabBar />, {
    route: 'NewsWebView',
    screens: { BottomTabNavigator: () => null, Saved: () => null },
  });
  // The web page goes last and the index points at it: with one route below, the index is 1.
  const routes = [...routesBelow, { name: 'NewsWebView' }];
  act(() => navigationRef.dispatch(CommonActions.reset({ index: routes.length - 1, routes })));
}

/**
 * The chosen tab stands between two others and is named by the last `history` entry, so taking
 * simply the first or the last route would give the wrong tab.
 */
const inTab = (name: string, screenName: string) => ({
  name: 'BottomTabNavigator',
  state: {
    routes: [
      { name: 'Home', key: 'Home-1' },
      { name, key: `${name}-2`, state: { routes: [{ name: screenName }] } },
      { name: 'Other' },
    ],
    history: [
      { type: 'route', key: 'Home-1' },
      { type: 'route', key: `${name}-2` },
    ],
  },
});

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(useUserProfile).mockReturnValue({ showCommunity: true });
  // An empty structure hides nothing, so together with `showCommunity` all five tabs are drawn
  // unless a test changes this.
  setQueryData(['navigationStructure'], {});
});

test.each([
  ['a tab with a screen in it', [inTab('TreatmentTopNavigator', 'Records')], ['Treatment']],
  ['the community', [inTab('ActivityFeedsTopNavigator', 'ActivityFeedsList'), { name: 'Saved' }], ['Community']],
  ['tabs that are about to open', [{ name: 'BottomTabNavigator', params: { screen: 'Home' } }], ['Home']],
  ['no tabs', [{ name: 'Saved' }], []],
])('above %s', (_case, routesBelow, selected) => {
  openWebPage(...routesBelow);
  expect(tabs()).toEqual(['Home', 'Tracker', 'Treatment', 'Community', 'Resources']);
  expect(tabs({ selected: true })).toEqual(selected);
});

test('shows the tabs that the user has, and leads to them', () => {
  // The stub keeps the press from really navigating, and resolves because the real method returns
  // a promise.
  const resetToBottomTab = jest.spyOn(navigationService, 'resetToBottomTab').mockResolvedValue();
  // Without `showCommunity` the community tab goes, and the `hide` flag takes Tracker: five tabs
  // become three.
  jest.mocked(useUserProfile).mockReturnValue({});
  setQueryData(['navigationStructure'], { TrackerTopNavigator: { hide: true } });
  openWebPage();
  expect(tabs()).toEqual(['Home', 'Treatment', 'Resources']);

  fireEvent.press(screen.getByText('Treatment'));
  expect(logAnalyticsEvent).toHaveBeenCalledWith('VirtualBottomTabBar-BottomTab-Click', { tab_label: 'Treatment' });
  expect(resetToBottomTab).toHaveBeenCalledWith('TreatmentTopNavigator');
});
