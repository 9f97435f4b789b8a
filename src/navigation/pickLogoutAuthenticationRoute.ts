import type { RouteName } from './routeTypes';

/** Where someone without a session goes. */
export function pickLogoutAuthenticationRoute(hasEverLoggedIn: boolean, emailCodeLoginEnabled: boolean): RouteName {
  if (!hasEverLoggedIn) return 'AuthenticationPolicy';
  return emailCodeLoginEnabled ? 'AuthenticationSignout' : 'AuthenticationLogin';
}
