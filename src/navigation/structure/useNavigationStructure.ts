import { useQuery } from '#/base/queries/useQuery';
import { hasSession } from '#/base/session/session';

import { isRecord } from '../actions/dataDrivenAction';
import type { RouteName, RouteParams } from '../routeTypes';
import { type NavigationStructure, navigationStructureService } from './navigationStructureService';

type MaybeStructure = NavigationStructure | null | undefined;

const STALE_AFTER = 5 * 60_000;
const NO_PARAMS: RouteParams = {};

/** Null after an empty answer, nothing before any data has come. */
export function useNavigationStructure(): MaybeStructure {
  return useStructureQuery((structure) => structure);
}

/** The server's parameters for a route. The reader is drawn again only when these change. */
export function useNavigationStructureRouteParams(name: RouteName): RouteParams {
  return useStructureQuery((structure) => getRouteParamFromNavigationStructure(structure, name)) ?? NO_PARAMS;
}

export function getRouteParamFromNavigationStructure(structure: MaybeStructure, name: RouteName): RouteParams {
  const params = structure?.[name]?.routeParams;
  return isRecord(params) ? params : NO_PARAMS;
}

/** Drops an element that belongs to a route which the server hides. */
export function nullIfHidden<T>(structure: MaybeStructure, name: RouteName, element: T | null | undefined): T | null {
  return structure?.[name]?.hide ? null : (element ?? null);
}

function useStructureQuery<T>(select: (structure: NavigationStructure | null) => T): T | undefined {
  return useQuery(['navigationStructure'], fetchStructure, {
    select,
    staleTime: STALE_AFTER,
    initialData: () => navigationStructureService.structure,
  }).data;
}

/** The sign-in asks for it, and so does the first page after it if that has failed. */
async function fetchStructure(): Promise<NavigationStructure | null> {
  if (!(await hasSession())) throw new Error('no session');
  return (await navigationStructureService.fetchNavigationStructure()) ?? null;
}
