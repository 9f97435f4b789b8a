import type { RootRouteName } from '#/navigation/routeTypes';

/** Where someone without a session goes. */
export function pickLogoutAuthenticationRoute(hasEverLoggedIn: boolean, emailCodeLoginEnabled: boolean): RootRouteName {
  if (!hasEverLoggedIn) return 'AuthenticationPolicy';
  return emailCodeLoginEnabled ? 'AuthenticationSignout' : 'AuthenticationLogin';
}
