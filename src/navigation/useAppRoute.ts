import { type RouteProp, useRoute } from '@react-navigation/native';

import { useOnce } from '#/base/watched';

import { isRecord } from './actions/dataDrivenAction';
import type { RouteName, RouteParams } from './routeTypes';
import { useNavigationStructureRouteParams } from './structure/useNavigationStructure';

export interface AppRoute<Params extends object = RouteParams> {
  name: RouteName;
  key: string;
  /** The server's parameters under the route's own. The same record for as long as the content is the same. */
  params: Partial<Params>;
}

/** The calling screen's route: `useAppRoute<{ email: string }>().params.email`. */
export function useAppRoute<Params extends object = RouteParams>(): AppRoute<Params> {
  const { name, key, params } = useRoute<RouteProp<Record<RouteName, RouteParams | undefined>>>();
  const mergeOnChange = useOnce(createParamsMerger<Params>);
  return { name, key, params: mergeOnChange(useNavigationStructureRouteParams(name), params) };
}

function createParamsMerger<Params extends object>() {
  let last: { server: RouteParams; own: RouteParams; params: Partial<Params> } | undefined;

  return (server: RouteParams, own: RouteParams = {}): Partial<Params> => {
    const isUnchanged = last && hasSameContent(last.server, server) && hasSameContent(last.own, own);
    const params =
      last && isUnchanged ? last.params : Object.assign<Partial<Params>, RouteParams>({}, merge(server, own));
    last = { server, own, params };
    return params;
  };
}

function hasSameContent(one: RouteParams, other: RouteParams): boolean {
  if (one === other) return true;
  try {
    return JSON.stringify(one) === JSON.stringify(other);
  } catch {
    // A parameter that holds a view has no text.
    return false;
  }
}

/** Lays one record over another, key by key at any depth. */
function merge(base: RouteParams, over: RouteParams): RouteParams {
  const merged = Object.entries(over).map(([key, value]) => [key, mergeValues(base[key], value)]);
  return { ...base, ...Object.fromEntries(merged) };
}

function mergeValues(base: unknown, over: unknown): unknown {
  if (over === undefined) return base;
  if (isRecord(base) && isRecord(over)) return merge(base, over);
  if (!Array.isArray(base) || !Array.isArray(over)) return over;
  return base.concat(over.slice(base.length)).map((value, index) => mergeValues(value, over[index]));
}
