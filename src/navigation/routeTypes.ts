import type { NativeStackNavigationProp } from '@react-navigation/native-stack';

import type {
  ActivityFeedsParamList,
  BottomTabsParamList,
  ResourcesTabsParamList,
  RootParamList,
  TrackerTabsParamList,
  TreatmentTabsParamList,
} from '#/app/screens/routeParams';

/**
 * What a route was opened with. The server may add parameters of its own to any route (`useAppRoute` lays them under
 * the route's own), so every route takes more than the ones named here.
 */
export type RouteParams = Record<string, unknown>;

export type RootRouteName = keyof RootParamList;
export type BottomTabName = keyof BottomTabsParamList;
export type TopTabName =
  | keyof TrackerTabsParamList
  | keyof TreatmentTabsParamList
  | keyof ResourcesTabsParamList
  | keyof ActivityFeedsParamList;
export type FallbackRouteName = 'TrackerTopFallback' | 'TreatmentTopFallback' | 'ResourcesTopFallback';

/** The name of any route or navigator. */
export type RouteName = RootRouteName | BottomTabName | TopTabName | FallbackRouteName;

/** For a screen that pushes or replaces: `useNavigation<RootNavigation>()`. */
export type RootNavigation = NativeStackNavigationProp<RootParamList>;

declare global {
  // eslint-disable-next-line @typescript-eslint/no-namespace -- the kit reads the types of `useNavigation` from here
  namespace ReactNavigation {
    // eslint-disable-next-line @typescript-eslint/no-empty-object-type
    interface RootParamList extends AppParamList {}
  }
}

type AppParamList = RootParamList;
