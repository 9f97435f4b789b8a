import { Image, Pressable } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useTooltipContext } from '#/design/tooltip/tooltipContext';
import { useNotificationIconStatus } from '#/notifications/historyMessages';
import { notificationsPermissionsCheck } from '#/notifications/notificationsPermission';

import bell from '../img/notifications-icon-no-badge.png';
import bellWithBadge from '../img/notifications-icon-with-badge.png';

/** The bell: opens the history, by way of the permission request while pushes are off. */
export function NotificationsIcon() {
  const { showNotificationsIconBadge } = useNotificationIconStatus();
  const { setVisibleTooltipKey } = useTooltipContext();

  const openHistory = () => {
    logAnalyticsEvent('InAppNotification-NotificationIcon-Click', {});
    setVisibleTooltipKey();
    notificationsPermissionsCheck({
      bodyText: 'Get alerted about the latest treatments, news, clinical trials and more.',
      enableHeaderBackButton: true,
      afterEnableNavAction: { type: 'navigate', payload: { routeName: 'NotificationsCenter' } },
    }).catch(trackError);
  };

  return (
    <Pressable
      testID="NotificationsIcon"
      accessibilityRole="button"
      accessibilityLabel={showNotificationsIconBadge ? 'Notifications, new messages' : 'Notifications'}
      hitSlop={12}
      onPress={openHistory}
    >
      <Image source={showNotificationsIconBadge ? bellWithBadge : bell} />
    </Pressable>
  );
}
