import type { NavigationState, PartialState, Route } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';

import { navigationService } from './navigationService';

/** The page in front. Nothing before the first one has been drawn. */
export function getCurrentRoute(): Route<string> | undefined {
  const { navigationRef } = navigationService;
  return navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
}

/** What the caller wants to know of the page in front, for what lies over all pages. */
export function useCurrentRoute<Value>(select: (route: Route<string> | undefined) => Value): Value {
  const read = () => select(getCurrentRoute());
  return useSyncExternalStore(followRoute, read, read);
}

function followRoute(onChange: () => void): () => void {
  return navigationService.navigationRef.addListener('state', onChange);
}

/**
 * Gives a function that tells whether the person is still on the page that is in front now. Whoever waits for an answer
 * asks it before opening a page: an answer that comes late calls nobody away. The same page with other parameters is
 * another one.
 */
export function pageGuard(): () => boolean {
  let page = getCurrentRoute();
  // Nobody leaves the start by themselves.
  if (!page || page.name === 'AuthLoading') return () => true;
  if (!page.key) {
    // The page has just been asked for, and is known by its key once it has been drawn.
    const stopListening = followRoute(() => {
      stopListening();
      page = getCurrentRoute();
    });
  }
  return () => !page?.key || routesInFront().some(({ key, params }) => key === page?.key && params === page?.params);
}

type AnyState = NavigationState | PartialState<NavigationState>;

/** The page in front and the navigators around it: one of these stands for its page until that has been drawn. */
function routesInFront(): { key?: string; params?: object }[] {
  const { navigationRef } = navigationService;
  const routes = [];
  let state: AnyState | undefined = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  while (state) {
    const route: AnyState['routes'][number] | undefined = state.routes[state.index ?? state.routes.length - 1];
    if (route) routes.push(route);
    state = route?.state;
  }
  return routes;
}
