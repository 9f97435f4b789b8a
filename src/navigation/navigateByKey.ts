import { CommonActions, type NavigationAction, type NavigationState } from '@react-navigation/native';

import type { RouteToOpen } from './nestedNavigation';

/**
 * Several pages of one route can be open, told apart by keys. Returns to the page with the key, or opens one that
 * carries it: `navigation.dispatch(navigateByKey({ key, name, params }))`.
 */
export function navigateByKey({ key, ...route }: RouteToOpen & { key: string }) {
  return (state: Readonly<NavigationState>): NavigationAction => {
    const openIndex = state.routes.findIndex((open) => open.key === key);
    const below = openIndex < 0 ? state.routes : state.routes.slice(0, openIndex);
    const routes = [...below, { ...state.routes[openIndex], ...route, key }];
    return CommonActions.reset({ ...state, index: below.length, routes });
  };
}
