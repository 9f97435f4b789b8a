import { createContext, useContext } from 'react';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';

import { isBottomTabScreenName } from './routeTables';
import type { RouteName } from './routeTypes';

/** The route that a page shell last reported as focused. */
interface FocusedRoute {
  focusedRoute: Watched<RouteName | undefined>;
  setFocusedRoute: (name: RouteName) => void;
}

const FocusedRouteContext = createContext<FocusedRoute>({
  focusedRoute: createWatched<RouteName | undefined>(undefined),
  setFocusedRoute: () => {},
});

export const FocusedRouteContextProvider = FocusedRouteContext.Provider;

/** Called once by the app root. The value never changes: readers watch the route. */
export function useFocusedRouteProviderValue(): FocusedRoute {
  return useOnce(() => {
    const focusedRoute = createWatched<RouteName | undefined>(undefined);
    return { focusedRoute, setFocusedRoute: focusedRoute.set };
  });
}

export function useFocusedRoute() {
  const focusedRoute = useWatched(useContext(FocusedRouteContext).focusedRoute);
  return { focusedRoute, routeHasBottomTab: isBottomTabScreenName(focusedRoute) };
}

/** For the page shells, which report the route and don't want to be redrawn by it. */
export function useSetFocusedRoute() {
  return useContext(FocusedRouteContext).setFocusedRoute;
}
