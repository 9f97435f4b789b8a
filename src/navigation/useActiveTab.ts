import { useNavigationState } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';

import { isRecord } from './actions/dataDrivenAction';
import { getDefaultScreenFromBottomTab, isBottomTabNavigatorRouteName, isBottomTabScreenName } from './routeTables';
import type { BottomTabName, RouteName } from './routeTypes';

export interface ActiveTab {
  activeBottomTabNavigator?: BottomTabName;
  activeBottomTabScreenName?: RouteName;
}

/** A route of the navigation state, as far as the way to its focused screen needs it. */
interface NavRoute {
  name: string;
  key?: string;
  params?: object;
  state?: { routes: readonly NavRoute[]; history?: readonly unknown[] };
}

/** The tab, and the screen in it, that lies under the calling screen. */
export function useActiveTab(): ActiveTab {
  return findActiveTab(useNavigationState((state) => state.routes));
}

function findActiveTab(routes: readonly NavRoute[]): ActiveTab {
  try {
    for (const route of routes) {
      const [screen, navigator] = getStackFromNavRoute(route).reverse();
      if (isBottomTabNavigatorRouteName(navigator) && isBottomTabScreenName(screen)) {
        return { activeBottomTabNavigator: navigator, activeBottomTabScreenName: screen };
      }
      // A tab, or the tabs, that nobody has opened yet.
      const tab = screen === 'BottomTabNavigator' ? 'Home' : screen;
      if (isBottomTabNavigatorRouteName(tab)) {
        return { activeBottomTabNavigator: tab, activeBottomTabScreenName: getDefaultScreenFromBottomTab(tab) };
      }
    }
  } catch (error) {
    const message = 'An error occurred while calculating the current active bottom tab and active screen name.';
    trackError(message, { error }, { reportToAmplitude: false });
  }
  return {};
}

/** The names from a route down to the screen in front of it. */
export function getStackFromNavRoute(route: NavRoute, names: readonly string[] = []): string[] {
  const stack = [...names, route.name];
  const next = findNextRoute(route);
  return next ? getStackFromNavRoute(next, stack) : [...stack, ...getScreensFromParams(route.params)];
}

/** Tabs keep a history that ends with the one in front; in a stack the last route is in front. */
function findNextRoute({ state }: NavRoute): NavRoute | undefined {
  if (!state) return undefined;
  const lastVisit = state.history?.at(-1);
  const key = isRecord(lastVisit) && typeof lastVisit.key === 'string' ? lastVisit.key : undefined;
  const visited =
    key && (state.routes.find((r) => r.key === key) ?? state.routes.find((r) => r.name === getRouteFromKey(key)));
  return visited || state.routes.at(-1);
}

/** Where a navigator that has not been drawn yet is going to open. */
function getScreensFromParams(params: unknown): string[] {
  const screen = isRecord(params) ? params.screen : undefined;
  if (typeof screen === 'string') return [screen];
  if (!isRecord(screen) || typeof screen.name !== 'string') return [];
  return [screen.name, ...getScreensFromParams(screen.params)];
}

/** The kit's route keys are the route's name, "-" and an id. */
export function getRouteFromKey(key?: string): string | undefined {
  return key?.split('-')[0];
}
