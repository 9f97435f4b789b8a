import { useFocusedRoute } from '#/navigation/focusedRoute';
import type { RouteName } from '#/navigation/routeTypes';

import { FAB_HEIGHT, FAB_MARGIN, useFabContext } from './fab';
import { useFixedFooterContext } from './fixedFooterContext';

const TAB_BAR_HEIGHT = 60;

/** The community's bar for writing messages. */
const MESSAGE_INPUT_HEIGHTS: Partial<Record<RouteName, number>> = { CommunityPostList: 45, CommunityPost: 62 };

/** Height of the bottom tab bar on the focused screen, 0 where there is none. */
export function useBottomTabBarHeight(): number {
  return useFocusedRoute().routeHasBottomTab ? TAB_BAR_HEIGHT : 0;
}

/** What a floating button covers at the end of a page; 0 without one. */
export function useFabHeight(): number {
  return useFabContext().fabVisible ? FAB_HEIGHT + FAB_MARGIN : 0;
}

/** Height of everything that covers the bottom of the focused screen, without the phone's own inset. */
export function useBottomOffset(): number {
  const { focusedRoute } = useFocusedRoute();
  const { footerHeight } = useFixedFooterContext();
  const messageInputHeight = (focusedRoute && MESSAGE_INPUT_HEIGHTS[focusedRoute]) ?? 0;
  return useBottomTabBarHeight() + useFabHeight() + messageInputHeight + footerHeight;
}
