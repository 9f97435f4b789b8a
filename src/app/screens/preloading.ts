import { fulfillWithTimeLimit, SECOND_MILLIS } from '#/base/time';
import type { RootRouteName } from '#/navigation/routeTypes';

import { preloadScreen } from './lazyScreen';
import { BOTTOM_TAB_SCREENS, ROOT_SCREENS, TOP_TAB_SCREENS } from './routes';

/** The app opens with this one. */
export function preloadFirstScreen(): void {
  void preloadScreen(ROOT_SCREENS.AuthLoading.load);
}

/** Most people are at Home once start-up has found out who they are. */
export function preloadHome(): void {
  void preloadScreen(ROOT_SCREENS.BottomTabNavigator.load);
  void preloadScreen(BOTTOM_TAB_SCREENS.Home.load);
}

/** For a page that takes the place of another by itself: an empty one would else come between. Never fails. */
export function preloadRoute(name: RootRouteName): Promise<void> {
  return fulfillWithTimeLimit(SECOND_MILLIS, preloadScreen(ROOT_SCREENS[name].load), undefined);
}

/** So that the tabs open without an empty page first. */
export function preloadTabs(): void {
  for (const { load } of Object.values({ ...BOTTOM_TAB_SCREENS, ...TOP_TAB_SCREENS })) void preloadScreen(load);
}
