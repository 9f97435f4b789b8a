import { tz } from '@date-fns/tz';
import { formatDistanceToNow, isValid } from 'date-fns';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium, TitleMedium } from '#/design/typography';
import { isDataDrivenAction, isRecord } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { markNotificationAsRead, useNotification, type MessageId } from '#/notifications/historyMessages';

interface Props {
  notificationId: MessageId;
  isFirstInList?: boolean;
}

/** A row of the history. A tap marks the message as read and runs the action that it carries. */
export function Notification({ notificationId, isFirstInList = false }: Props) {
  const { colors } = useAppTheme();
  const notification = useNotification(notificationId);
  if (!notification) return null;

  const { title, message, payload } = notification.Message;
  const isUnread = notification.status !== 'READ';
  const timestamp = timeSince(notification.createdAt);

  const press = () => {
    void markNotificationAsRead(notificationId);
    runMessageAction(payload);
    logEvent('InAppNotification-Notification-Click', { title, message, timestamp, source: 'notifications_history' });
  };

  return (
    <TouchableOpacity
      testID={`Notification-${notificationId}`}
      accessibilityRole="button"
      accessibilityLabel={[isUnread && 'Unread', title, message, timestamp].filter(Boolean).join(', ')}
      activeOpacity={0.7}
      onPress={press}
      style={[
        styles.row,
        { borderColor: colors.borderColorOnSurface },
        isFirstInList && styles.firstRow,
        isUnread && styles.unreadRow,
      ]}
    >
      {Boolean(title) && (
        <View style={styles.titleLine}>
          {isUnread && <View testID="UnreadDot" style={[styles.dot, { backgroundColor: colors.primary }]} />}
          <TitleMedium numberOfLines={2} style={styles.title}>
            {title}
          </TitleMedium>
        </View>
      )}
      {Boolean(message) && <BodyMedium numberOfLines={3}>{message}</BodyMedium>}
      <BodyMedium>{timestamp}</BodyMedium>
    </TouchableOpacity>
  );
}

function runMessageAction(payload: unknown): void {
  if (!isRecord(payload) || !('action' in payload)) return;
  const { action } = payload;
  if (isDataDrivenAction(action)) {
    void executeAction(action, { additionalPayloadParams: { isNotificationPayload: true } });
    return;
  }
  const detail = 'An action inside a notification message was not a data driven action, these actions cannot navigate';
  trackError('Unhandled action inside notification message', { detail, action }, { reportToAmplitude: false });
}

function timeSince(createdAt: string): string {
  const date = new Date(createdAt);
  // In a zone whose clocks have just changed, the library would count an hour too many or too few.
  return isValid(date) ? formatDistanceToNow(date, { addSuffix: true, in: tz('UTC') }) : '';
}

const styles = StyleSheet.create({
  row: { gap: 4, paddingVertical: 12, paddingHorizontal: 8, borderBottomWidth: StyleSheet.hairlineWidth },
  firstRow: { borderTopWidth: StyleSheet.hairlineWidth },
  unreadRow: { backgroundColor: COLORS.GRAY_BLUE },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
