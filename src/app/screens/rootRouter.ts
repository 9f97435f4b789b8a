import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

import { reportNotAvailable } from '#/design/feedback/reportNotAvailable';
import { isRecord } from '#/navigation/actions/dataDrivenAction';

/** Navigating to a route that is already open goes back to it, with the new parameters. A push opens it again. */
export function returnToOpenRoute<State extends NavigationState, Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> {
  return {
    getStateForAction: (state, action, options) =>
      router.getStateForAction(state, action.type === 'NAVIGATE' ? withPop(action) : action, options),
  };
}

function withPop<Action extends NavigationAction>(action: Action): Action {
  return { ...action, payload: { ...action.payload, pop: true } };
}

/**
 * Who presses a tab finds it as it was left. The kit sends the tab's own parameters along, and would lay them over its first
 * ones again: to a tab with tabs inside, that makes them a new order to open where a link or a push once led.
 */
export function keepTabAsLeft<State extends NavigationState, Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> {
  return {
    getStateForAction: (state, action, options) => router.getStateForAction(state, action, { ...options, routeParamList: {} }),
  };
}

/** Somebody asked for a route that the app lacks or the server hides, and stays where they are. */
export function reportUnhandledNavigation({ type, payload }: Readonly<NavigationAction>): void {
  if (type === 'GO_BACK') return;
  const { name, routes } = isRecord(payload) ? payload : {};
  const names = Array.isArray(routes) ? routes.map((route) => route.name) : [name];
  reportNotAvailable(`the page ${names.join(' over ')}`);
}
