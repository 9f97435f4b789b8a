import { useCurrentRoute } from '#/navigation/currentRoute';
import { isBottomTabScreenName } from '#/navigation/routeTables';

import { BottomTabBarTooltip } from './BottomTabBarTooltip';
import { NotificationsTooltip } from './NotificationsTooltip';
import { useTooltipContext } from './tooltipContext';

/** Shows the tooltip whose key is set, while a bottom-tab screen is in front. */
export function GlobalTooltip() {
  const { visibleTooltipKey } = useTooltipContext();
  const isOnBottomTab = useCurrentRoute((route) => isBottomTabScreenName(route?.name));
  if (!isOnBottomTab) return null;
  if (visibleTooltipKey === 'bottomTabBarTooltip') return <BottomTabBarTooltip />;
  if (visibleTooltipKey === 'notificationIconTooltip') return <NotificationsTooltip />;
  return null;
}
