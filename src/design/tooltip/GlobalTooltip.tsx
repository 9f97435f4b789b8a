import { useSyncExternalStore } from 'react';

import { navigationService } from '#/navigation/navigationService';
import { isBottomTabScreenName } from '#/navigation/routeTables';

import { BottomTabBarTooltip } from './BottomTabBarTooltip';
import { NotificationsTooltip } from './NotificationsTooltip';
import { useTooltipContext } from './tooltipContext';

/** Shows the tooltip whose key is set, while a bottom-tab screen is in front. */
export function GlobalTooltip() {
  const { visibleTooltipKey } = useTooltipContext();
  const isOnBottomTab = useSyncExternalStore(followRoute, isBottomTabInFront, isBottomTabInFront);
  if (!isOnBottomTab) return null;
  if (visibleTooltipKey === 'bottomTabBarTooltip') return <BottomTabBarTooltip />;
  if (visibleTooltipKey === 'notificationIconTooltip') return <NotificationsTooltip />;
  return null;
}

function followRoute(onChange: () => void) {
  return navigationService.navigationRef.addListener('state', onChange);
}

function isBottomTabInFront() {
  const { navigationRef } = navigationService;
  return navigationRef.isReady() && isBottomTabScreenName(navigationRef.getCurrentRoute()?.name);
}
