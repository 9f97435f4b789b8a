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

/** Somebody asked for a route that the app lacks or the server hides, and stays where they are. */
export function reportUnhandledNavigation({ type, payload }: Readonly<NavigationAction>): void {
  if (type === 'GO_BACK') return;
  const { name, routes } = isRecord(payload) ? payload : {};
  const names = Array.isArray(routes) ? routes.map((route) => route.name) : [name];
  reportNotAvailable(`the page ${names.join(' over ')}`);
}
