import type { BottomTabName, RootRouteName, RouteName } from './routeTypes';

interface BottomTab {
  label: string;
  /** The tab opens on the first one. */
  screens: readonly [RouteName, ...RouteName[]];
}

/** The bottom tabs from left to right. */
export const BOTTOM_TABS: Record<BottomTabName, BottomTab> = {
  Home: { label: 'Home', screens: ['Home'] },
  TrackerTopNavigator: { label: 'Tracker', screens: ['Symptoms', 'Medications', 'Journal'] },
  TreatmentTopNavigator: {
    label: 'Treatment',
    screens: ['Records', 'YourTreatmentPath', 'ClinicalTrials', 'GeneticTesting', 'GenomicTesting'],
  },
  ActivityFeedsTopNavigator: { label: 'Community', screens: ['ActivityFeedsList'] },
  ResourcesTopNavigator: { label: 'Resources', screens: ['Discover', 'News'] },
};

export const BOTTOM_TAB_NAMES: readonly BottomTabName[] =
  Object.keys(BOTTOM_TABS).filter(isBottomTabNavigatorRouteName);

export const bottomTabLabels: readonly string[] = Object.values(BOTTOM_TABS).map(({ label }) => label);

/** The screens that are shown inside the bottom tabs. */
export const BOTTOM_TAB_SCREEN_NAMES: readonly RouteName[] = Object.values(BOTTOM_TABS).flatMap((tab) => tab.screens);

export const bottomTabDefaultScreenNames: Record<BottomTabName, RouteName> = {
  Home: BOTTOM_TABS.Home.screens[0],
  TrackerTopNavigator: BOTTOM_TABS.TrackerTopNavigator.screens[0],
  TreatmentTopNavigator: BOTTOM_TABS.TreatmentTopNavigator.screens[0],
  ActivityFeedsTopNavigator: BOTTOM_TABS.ActivityFeedsTopNavigator.screens[0],
  ResourcesTopNavigator: BOTTOM_TABS.ResourcesTopNavigator.screens[0],
};

const AUTHENTICATION_ROUTES: readonly unknown[] = [
  'AuthenticationLogin',
  'AuthenticationRegister',
  'AuthenticationPolicy',
  'AuthenticationSignout',
] satisfies RootRouteName[];

export function isAuthenticationRoute(name: unknown): name is RootRouteName {
  return AUTHENTICATION_ROUTES.includes(name);
}

export function isPersonalizationCenterRoute(name: unknown): boolean {
  return name === 'PersonalizationCenter';
}

export function isBottomTabNavigatorRouteName(name: unknown): name is BottomTabName {
  return typeof name === 'string' && Object.hasOwn(BOTTOM_TABS, name);
}

export function isBottomTabScreenName(name: unknown): name is RouteName {
  return BOTTOM_TAB_SCREEN_NAMES.some((screen) => screen === name);
}

export function getBottomTabFromScreen(name: unknown): BottomTabName | undefined {
  return BOTTOM_TAB_NAMES.find((tab) => BOTTOM_TABS[tab].screens.some((screen) => screen === name));
}

export function getDefaultScreenFromBottomTab(name: unknown): RouteName | undefined {
  return isBottomTabNavigatorRouteName(name) ? bottomTabDefaultScreenNames[name] : undefined;
}
