import { trackError } from '#/analytics/errors';
import { refetchQueries } from '#/base/queries/queryClient';
import { GenericInterstitial } from '#/design/interstitial/GenericInterstitial';
import { useAppRoute } from '#/navigation/useAppRoute';
import {
  handleNotificationsPermissionsNextAction,
  type NotificationsPermissionsRequestParams,
} from '#/notifications/notificationsPermission';
import { enablePushNotifications } from '#/notifications/pushPermission';

import bigBell from '../img/big-bell.png';

const DEFAULT_BODY =
  'Would you like to get alerted with updates about the latest treatments, clinical trial matches, news and more?';

/** Says why the app wants to send pushes, before the phone asks for the permission. */
export function NotificationsPermissionsRequest() {
  const { bodyText, enableHeaderBackButton, afterEnableNavAction, afterCancelNavAction } =
    useAppRoute<NotificationsPermissionsRequestParams>().params;

  const goOn = () => {
    void refetchQueries(['arePushNotificationsEnabled']);
    return handleNotificationsPermissionsNextAction(afterEnableNavAction);
  };

  return (
    <GenericInterstitial
      testID="NotificationsPermissionsRequest"
      headerImage={bigBell}
      titleText="Enable notifications"
      titleTextTestID="NotificationPermissionsTitleText"
      bodyText={bodyText ?? DEFAULT_BODY}
      bodyTextTestID="NotificationPermissionsBodyText"
      buttonText="Yes, enable now"
      buttonTestID="YesNowButton"
      buttonOnPress={() => void enablePushNotifications(goOn).catch(trackError)}
      footerText={enableHeaderBackButton ? undefined : 'Not now, maybe later'}
      footerTestID="NotNowButton"
      footerOnPress={() => void handleNotificationsPermissionsNextAction(afterCancelNavAction)}
      enableHeaderBackButton={enableHeaderBackButton}
    />
  );
}
