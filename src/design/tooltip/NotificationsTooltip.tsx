import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';

import { Tooltip } from './Tooltip';
import { useTooltipContext } from './tooltipContext';
import { useBlurEffect } from './useBlurEffect';

const TEST_ID = 'notificationIconTooltip';

/** The middle of the bell, from the window's right edge. */
const BELL_DISTANCE = 28;

/** Points at the bell, once for each device. */
export function NotificationsTooltip() {
  const { setVisibleTooltipKey } = useTooltipContext();
  const { width } = useWindowDimensions();

  useEffect(() => void rememberAsSeen(), []);
  useBlurEffect(() => setVisibleTooltipKey());

  return (
    <Tooltip
      testID={TEST_ID}
      text="You have unread notifications. Tap to read."
      closeButtonVariant="ok"
      arrowDirection="top"
      arrowLeftRatio={(width - BELL_DISTANCE) / width}
      onView={() => logAnalyticsEvent('InAppNotification-Tooltip-View', { test_id: TEST_ID })}
      onClick={() => logAnalyticsEvent('InAppNotification-Tooltip-Click', { test_id: TEST_ID })}
    />
  );
}

async function rememberAsSeen() {
  const key = APP_STORAGE_KEYS.hasViewedNotificationIconTooltip;
  if (!(await AppAsyncStorage.getBoolean(key))) await AppAsyncStorage.setBoolean(key, true);
}
