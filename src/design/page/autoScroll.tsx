import { useFocusEffect, useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { createContext, useContext } from 'react';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';
import type { RouteName } from '#/navigation/routeTypes';

/*
 * After a trip that began at an element of a list, the list scrolls back to that element. A page arms it by naming the
 * element (`setAutoScrollTargetId`) and then the routes of the trip; the element tells where it stands as soon as it is
 * drawn; the list scrolls when its screen is reached exactly two places after the trip's origin.
 */

interface AutoScrollState {
  /** The element to scroll back to; armed while there is one. */
  autoScrollTargetId?: string;
  /** Where the element stands in its list. */
  autoScrollYValue?: number;
  originRoute?: string;
  /** The screen whose list scrolls. */
  targetRoute?: string;
  routeHistory: readonly string[];
}

const IDLE: AutoScrollState = { routeHistory: [] };

const TRIP_LENGTH = 2;

const AutoScrollContext = createContext(createAutoScroll({ ...createWatched(IDLE), set: () => {} }));

export const AutoScrollContextProvider = AutoScrollContext.Provider;

/** Called once by the app root. The value never changes: readers watch the state. */
export function useAutoScrollContextProviderValue() {
  return useOnce(() => createAutoScroll(createWatched(IDLE)));
}

/** The whole state and its operations. Its readers are drawn again at each change. */
export function useAutoScrollContext() {
  const { state, ...operations } = useContext(AutoScrollContext);
  return { ...useWatched(state), ...operations };
}

/** For an element of a list: whether it is looked for, and how to tell where it stands. */
export function useAutoScrollTargetState(id: string | undefined) {
  const { state, setAutoScrollYValue } = useContext(AutoScrollContext);
  const isTarget = useWatched(state, ({ autoScrollTargetId }) => id !== undefined && autoScrollTargetId === id);
  return { isTarget, setAutoScrollYValue };
}

function createAutoScroll(state: Watched<AutoScrollState>) {
  const resetAutoScrollContext = () => state.set(IDLE);

  function change(changes: Partial<AutoScrollState>) {
    const next = { ...state.get(), ...changes };
    state.set((distanceOf(next) ?? 0) > TRIP_LENGTH ? IDLE : next);
  }

  return {
    state,
    /** Begins anew: the routes of an earlier trip are forgotten, and the offset too unless it is the same element's. */
    setAutoScrollTargetId(autoScrollTargetId?: string) {
      const isSame = autoScrollTargetId === state.get().autoScrollTargetId;
      state.set({ ...IDLE, autoScrollTargetId, autoScrollYValue: isSame ? state.get().autoScrollYValue : undefined });
    },
    setAutoScrollYValue: (autoScrollYValue?: number) => change({ autoScrollYValue }),
    setOriginRoute: (originRoute?: string) => change({ originRoute }),
    setTargetRoute: (targetRoute?: string) => change({ targetRoute }),
    addRouteToHistory: (route: string) => change({ routeHistory: [...state.get().routeHistory, route] }),
    resetAutoScrollContext,
  };
}

/**
 * Tells, for the page shells, which routes a trip leads through: the one in front when it is armed, then each that
 * gains focus. Without an origin there is no trip to follow.
 */
export function useAutoScrollRouteHistoryEffect(): void {
  const { name } = useRoute<RouteProp<Record<RouteName, object | undefined>>>();
  const { isFocused } = useNavigation();
  const { state, addRouteToHistory } = useContext(AutoScrollContext);

  useFocusEffect(() => {
    function recordRoute() {
      const { autoScrollTargetId, originRoute, routeHistory } = state.get();
      if (autoScrollTargetId && originRoute && routeHistory.at(-1) !== name) addRouteToHistory(name);
    }
    recordRoute();
    return state.subscribe(() => {
      // A page that is being left hears of it too.
      if (state.get().routeHistory.length === 0 && isFocused()) recordRoute();
    });
  });
}

/** Scrolls the calling list to the element that a trip was about, once its screen is back in front. */
export function useAutoScrollEffect(scrollTo: (offset: number) => void): void {
  const { state, resetAutoScrollContext } = useContext(AutoScrollContext);

  useFocusEffect(() => {
    function scrollIfArrived() {
      const { autoScrollTargetId, autoScrollYValue } = state.get();
      if (!autoScrollTargetId || !autoScrollYValue || distanceOf(state.get()) !== TRIP_LENGTH) return;
      scrollTo(autoScrollYValue);
      resetAutoScrollContext();
    }
    scrollIfArrived();
    return state.subscribe(scrollIfArrived);
  });
}

function distanceOf({ originRoute, targetRoute, routeHistory }: AutoScrollState): number | undefined {
  if (!originRoute || !targetRoute) return undefined;
  return numRoutesBetweenOriginAndTargetRoute(originRoute, targetRoute, routeHistory);
}

/** How many places after the origin the target was reached, tab frames aside; nothing unless both were visited. */
export function numRoutesBetweenOriginAndTargetRoute(
  origin: string,
  target: string,
  history: readonly string[],
): number | undefined {
  const pages = history.filter((route) => !route.endsWith('TopNavigator'));
  const [start, end] = [pages.indexOf(origin), pages.indexOf(target)];
  return start < 0 || end < 0 ? undefined : end - start;
}
