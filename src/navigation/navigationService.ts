import {
  CommonActions,
  createNavigationContainerRef,
  type InitialState,
  type NavigationAction,
  type NavigationState,
  StackActions,
} from '@react-navigation/native';

import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { trackPerformanceEvent } from '#/analytics/events';
import { addMeasurement } from '#/analytics/performance';
import type { RootParamList } from '#/app/screens/routeParams';
import { getQueryData } from '#/base/queries/queryClient';
import { userLoggedIn } from '#/base/session/loggedInUser';

import {
  type DataDrivenSingleAction,
  isCommonAction,
  isDataDrivenSingleAction,
  isLegacyV4Action,
  isRecord,
  isStackAction,
  type LegacyV4Action,
  type NavigationLibraryAction,
} from './actions/dataDrivenAction';
import {
  type BottomTabScreenTarget,
  convertActionToNestedNavigation,
  convertLegacyScreenName,
  resetToBottomTabAction,
  resetToBottomTabScreenAction,
  resetToHomeAction,
  type RouteToOpen,
} from './nestedNavigation';
import {
  getBottomTabFromScreen,
  isAuthenticationRoute,
  isBottomTabNavigatorRouteName,
  isPersonalizationCenterRoute,
} from './routeTables';
import type { BottomTabName, RootRouteName, RouteName, RouteParams } from './routeTypes';
import type { NavigationStructure } from './structure/navigationStructureService';

/** Where to go: a route's name, a "navigate" app action, its payload, or a command of the navigation kit. */
export type NavigationTarget = RouteName | DataDrivenSingleAction | LegacyV4Action | NavigationLibraryAction;

/** What can be dispatched: an action, or a function that makes one from the root state. */
type Dispatchable = NavigationAction | ((state: Readonly<NavigationState>) => NavigationAction);

const READY_RETRY_DELAY = 500;

const loadedAt = performance.now();
const navigationRef = createNavigationContainerRef<RootParamList>();

let markReady: (ready: true) => void;
/** Settles once the container can navigate. Everything that dispatches waits for it. */
const navigationReady = new Promise<true>((resolve) => {
  markReady = resolve;
});

/** There while the container waits for its first state. */
let openWith: ((state?: InitialState) => void) | undefined;

/** The app's handle on the navigation container for code outside screens; screens use the kit's own. */
export const navigationService = {
  navigationRef,
  navigationReady,
  onReady,
  waitForFirstState,
  navigateWithAction,
  dispatchWithAction,
  resetToHome: (additionalScreens?: RouteToOpen | RouteToOpen[]) =>
    dispatchWithAction(resetToHomeAction(additionalScreens)),
  resetToBottomTab: (tab: BottomTabName, additionalScreens?: RouteToOpen | RouteToOpen[]) =>
    dispatchWithAction(resetToBottomTabAction(tab, additionalScreens)),
  resetToBottomTabScreen: (target: BottomTabScreenTarget) => dispatchWithAction(resetToBottomTabScreenAction(target)),
  resetToAuth,
  resetWithoutScreen,
  hasRoute,
};

/** Called by the container once it has drawn its navigator. */
function onReady(retry = true): void {
  if (navigationRef.isReady()) {
    markReady(true);
    const duration = performance.now() - loadedAt;
    void addMeasurement('mobile.service.navigation.navigator.ready', duration);
    void trackPerformanceEvent('navigationReady', duration);
  } else if (retry) {
    setTimeout(() => onReady(false), READY_RETRY_DELAY);
  } else {
    trackError('onReady callback was called but the navigationRef was not ready, even after a retry.');
  }
}

/** What the first reset leads to, if it comes in time: a container that opens with it is drawn once instead of twice. */
function waitForFirstState(milliseconds: number): Promise<InitialState | undefined> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => openWith?.(), milliseconds);
    openWith = (state) => {
      openWith = undefined;
      clearTimeout(timer);
      resolve(state);
    };
  });
}

async function dispatchWithAction(action: Dispatchable): Promise<void> {
  const isFirst = openWith && typeof action === 'object' && action.type === 'RESET';
  if (isFirst) openWith?.(action.payload as InitialState);
  await navigationReady;
  if (!isFirst) dispatchNavigationWithRetry(action);
}

export function dispatchNavigationWithRetry(action: Dispatchable, isSecondTry = false): void {
  if (navigationRef.isReady()) {
    navigationRef.dispatch(action);
  } else if (!isSecondTry) {
    dispatchNavigationWithRetry(action, true);
  } else {
    trackError(
      'Navigator was not ready to navigate even after waiting for initialization. Navigation was skipped.',
      { action },
      { reportToAmplitude: false },
    );
  }
}

/** Never rejects. A push opens a new screen even when the route is already open. */
async function navigateWithAction(
  target: NavigationTarget | unknown,
  { isNavigatePush = false }: { isNavigatePush?: boolean } = {},
): Promise<void> {
  try {
    const action = actionForTarget(target, isNavigatePush) ?? actionForUnknownTarget(target);
    if (!action) return;
    const nested = convertActionToNestedNavigation(action);
    const routeName = isRecord(nested.payload) ? nested.payload.name : undefined;
    const hiddenTab = findHiddenTab(action);
    if (hiddenTab) {
      const { reportNotAvailable } = await import('#/design/feedback/reportNotAvailable');
      return reportNotAvailable(`the page ${hiddenTab}`);
    }
    if (isAuthenticationRoute(routeName)) {
      await resetToAuth(routeName);
    } else if (isPersonalizationCenterRoute(routeName)) {
      await dispatchWithAction(resetToHomeAction({ name: 'PersonalizationCenter' }));
    } else {
      await dispatchWithAction(nested);
    }
  } catch (error) {
    trackError(error);
  }
}

/**
 * The tabs would open on another page in its place. All other hidden pages are refused by the kit. Home is shown
 * alone when every tab is hidden.
 */
function findHiddenTab({ type, payload }: NavigationAction): string | undefined {
  const name = type === 'NAVIGATE' && isRecord(payload) ? convertLegacyScreenName(String(payload.name)) : undefined;
  if (name === 'Home') return undefined;
  const tab = isBottomTabNavigatorRouteName(name) ? name : getBottomTabFromScreen(name);
  const structure = getQueryData<NavigationStructure>(['navigationStructure']);
  return tab && (structure?.[tab]?.hide || structure?.[name as RouteName]?.hide) ? name : undefined;
}

function actionForTarget(target: unknown, isNavigatePush: boolean): NavigationAction | undefined {
  if (typeof target === 'string') return CommonActions.navigate(target);
  if (isDataDrivenSingleAction(target) && isLegacyV4Action(target.payload)) {
    return CommonActions.navigate(target.payload.routeName, target.payload.params);
  }
  if (isCommonAction(target) || isStackAction(target)) return target;
  if (!isLegacyV4Action(target)) return undefined;
  const name = convertLegacyScreenName(target.routeName);
  return isNavigatePush ? StackActions.push(name, target.params) : CommonActions.navigate(name, target.params);
}

/** Someone who is signed in stays where they are. */
function actionForUnknownTarget(target: unknown): NavigationAction | undefined {
  addSentryBreadcrumb({
    message: `Navigate function was passed an action that was not able to handle: ${JSON.stringify(target)}.`,
  });
  return userLoggedIn() ? undefined : resetToRoutes([{ name: 'AuthenticationPolicy' }]);
}

async function resetToAuth(routeName: RootRouteName): Promise<void> {
  const [first, ...others] = rootRoutes();
  // Nobody signs in to a version that may not be used any more.
  if (others.length === 0 && (first?.name === routeName || first?.name === 'AppUpdateRequiredPrompt')) return;
  const { preloadRoute } = await import('#/app/screens/preloading');
  await preloadRoute(routeName);
  await dispatchWithAction(resetToRoutes([{ name: routeName }]));
}

/** Takes a screen out of the stack, wherever it lies. What was begun on the others stays. */
async function resetWithoutScreen(routeName: RouteName): Promise<void> {
  await navigationReady;
  if (!navigationRef.isReady()) {
    addSentryBreadcrumb({
      message: 'Tried to reset without a screen before the root state existed',
      data: { routeName },
    });
    return;
  }
  const routes = rootRoutes();
  const remaining = routes.filter(({ name }) => name !== routeName);
  if (remaining.length > 0 && remaining.length < routes.length) {
    dispatchNavigationWithRetry(resetToRoutes(remaining));
  }
}

function hasRoute(routeName: RouteName): boolean {
  if (navigationRef.isReady()) return rootRoutes().some(({ name }) => name === routeName);
  addSentryBreadcrumb({ message: 'Tried to check hasRoute but navigator was not ready', data: { routeName } });
  return false;
}

function rootRoutes(): readonly { name: string; params?: object }[] {
  return (navigationRef.isReady() && navigationRef.getRootState()?.routes) || [];
}

function resetToRoutes(routes: { name: string; params?: object }[]): NavigationAction {
  return CommonActions.reset({ index: routes.length - 1, routes });
}

/** Functions can't travel in parameters: the kit may store them, and the server's are texts. Leaves a trace of each. */
export function checkNavigationParams(screenName: string, params: RouteParams): void {
  Object.entries(params)
    .filter(([, value]) => typeof value === 'function')
    .forEach(([key]) => {
      addSentryBreadcrumb({
        message: `Forbidden key in ${screenName}: ${key}. Refactor navigation actions to not pass functions.`,
      });
    });
}
