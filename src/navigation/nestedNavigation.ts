import { CommonActions, type NavigationAction } from '@react-navigation/native';

import { ensureArray, isRecord } from './actions/dataDrivenAction';
import { getBottomTabFromScreen } from './routeTables';
import type { BottomTabName, RouteName, RouteParams } from './routeTypes';

export interface RouteToOpen {
  name: RouteName;
  params?: RouteParams;
}

export interface BottomTabScreenTarget {
  bottomTab: BottomTabName;
  screenName: RouteName;
  screenParams?: RouteParams;
  additionalScreens?: RouteToOpen | RouteToOpen[];
}

type ResetAction = ReturnType<typeof CommonActions.reset>;
type RouteInReset = { name: string; params?: RouteParams };

/** What lies on the community's feed list when one of these opens. */
const COMMUNITY_STACKS = new Map<string, RouteName[]>([
  ['ActivityFeedsList', []],
  ['ActivityList', ['ActivityList']],
  ['ReactionList', ['ActivityList', 'ReactionList']],
  ['CommunityTopicList', []],
  ['CommunityPostList', []],
  ['CommunityPost', []],
]);

/** Names that servers still send. */
const LEGACY_SCREEN_NAMES = new Map<string, RouteName>([['ClinicalTrialsMain', 'ClinicalTrials']]);

export function convertLegacyScreenName(name: string): string {
  return LEGACY_SCREEN_NAMES.get(name) ?? name;
}

/**
 * Turns a navigation to a screen inside the tabs into a reset that ends there, and puts the home tab under whatever a
 * push or a link opens. Other actions stay as they are.
 */
export function convertActionToNestedNavigation(action: NavigationAction): NavigationAction {
  if (action.type !== 'NAVIGATE') return action;
  const { name, params } = readTarget(action.payload);

  const communityStack = COMMUNITY_STACKS.get(name);
  if (communityStack) return resetTo(FEED_LIST, ...communityStack.map((screen) => ({ name: screen, params })));
  if (name === 'Home') return resetTo(tabsOn({ name, params }));

  const tab = getBottomTabFromScreen(name);
  if (tab) return resetTo(tabsOn(openedOn(tab, { name, params })));

  return params?.fromNotificationOrDeepLink ? resetTo(tabsOn({ name: 'Home' }), { name, params }) : action;
}

export function resetToHomeAction(additionalScreens?: RouteToOpen | RouteToOpen[]): ResetAction {
  return resetTo({ name: 'BottomTabNavigator', params: { screen: 'Home' } }, ...listOf(additionalScreens));
}

export function resetToBottomTabAction(
  tab: BottomTabName,
  additionalScreens?: RouteToOpen | RouteToOpen[],
): ResetAction {
  return tab === 'Home'
    ? resetToHomeAction(additionalScreens)
    : resetTo(tabsOn({ name: tab }), ...listOf(additionalScreens));
}

export function resetToBottomTabScreenAction(target: BottomTabScreenTarget): ResetAction {
  const { bottomTab, screenName, screenParams, additionalScreens } = target;
  if (bottomTab === 'Home') return resetToHomeAction(additionalScreens);
  const screen = { name: screenName, params: screenParams };
  return resetTo(tabsOn(openedOn(bottomTab, screen)), ...listOf(additionalScreens));
}

const FEED_LIST = tabsOn(openedOn('ActivityFeedsTopNavigator', { name: 'ActivityFeedsList' }));

function tabsOn(tab: RouteInReset): RouteInReset {
  return openedOn('BottomTabNavigator', tab);
}

/**
 * A navigator with the screen that it is to open on. Parameters say so, not a state of its own: while the navigator is
 * still loading, the kit would take such a state for a new route at every look.
 */
function openedOn(navigator: RouteName, screen: RouteInReset): RouteInReset {
  return { name: navigator, params: { screen: screen.name, params: screen.params } };
}

/** The last route is the one in front. */
function resetTo(...routes: RouteInReset[]): ResetAction {
  return CommonActions.reset({ index: routes.length - 1, routes });
}

function listOf(screens?: RouteToOpen | RouteToOpen[]): RouteToOpen[] {
  return screens ? ensureArray(screens) : [];
}

function readTarget(payload: unknown): { name: string; params?: RouteParams } {
  if (!isRecord(payload) || typeof payload.name !== 'string') return { name: '' };
  return { name: convertLegacyScreenName(payload.name), params: isRecord(payload.params) ? payload.params : undefined };
}
