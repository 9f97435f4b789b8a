import type { ComponentType, ReactElement } from 'react';

import { safeParams } from '#/navigation/actions/serverNavigation';
import type { RouteName, RouteParams } from '#/navigation/routeTypes';
import type { NavigationStructure } from '#/navigation/structure/navigationStructureService';
import {
  getRouteParamFromNavigationStructure,
  nullIfHidden,
  useNavigationStructure,
} from '#/navigation/structure/useNavigationStructure';

import { lazyScreen } from './lazyScreen';
import type { ScreenDefinition } from './routes';

/** A route as a navigator registers it. */
export interface ScreenEntry<Options extends object = object> {
  name: RouteName;
  load?: ScreenDefinition['load'];
  initialParams?: RouteParams;
  options?: Options;
  getId?: ScreenDefinition['getId'];
}

/** A navigator of the kit, as far as it registers screens. */
interface Navigator<Options extends object> {
  Screen: ComponentType<Omit<ScreenEntry<Options>, 'name' | 'load'> & { name: string; component: ComponentType }>;
}

/** The app can't start without these; hiding the tabs hides their bar only. */
const ALWAYS_REGISTERED: readonly RouteName[] = ['AuthLoading', 'BottomTabNavigator'];

/** Names a table's screens for a navigator, in the order of the table. */
export function listScreens<Name extends RouteName, Definition extends object>(
  screens: Record<Name, Definition>,
): (Definition & { name: RouteName })[] {
  const entries: (Definition & { name: RouteName })[] = [];
  for (const name in screens) entries.push({ ...screens[name], name });
  return entries;
}

/** Nothing for a route that the server hides. */
export function propsToMaybeScreen<Options extends object>(
  structure: NavigationStructure | null | undefined,
  { Screen }: Navigator<Options>,
  { name, load, initialParams, ...props }: ScreenEntry<Options>,
): ReactElement | null {
  if (!load) return null;
  const params = { ...initialParams, ...safeParams(name, getRouteParamFromNavigationStructure(structure, name)) };
  const screen = <Screen key={name} name={name} component={lazyScreen(load)} initialParams={params} {...props} />;
  return ALWAYS_REGISTERED.includes(name) ? screen : nullIfHidden(structure, name, screen);
}

export function propsToMaybeScreens<Options extends object>(
  structure: NavigationStructure | null | undefined,
  navigator: Navigator<Options>,
  entries: readonly ScreenEntry<Options>[],
): ReactElement[] {
  return entries.flatMap((entry) => propsToMaybeScreen(structure, navigator, entry) ?? []);
}

/** The screens that the user has; follows the server's structure. */
export function useNavigationStructureScreens<Options extends object>(
  navigator: Navigator<Options>,
  entries: readonly ScreenEntry<Options>[],
): ReactElement[] {
  return propsToMaybeScreens(useNavigationStructure(), navigator, entries);
}
