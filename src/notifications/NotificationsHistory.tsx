import { useEffect } from 'react';
import { FlatList, Image, StyleSheet, useWindowDimensions, View } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { StandardPage, type StandardPageProps } from '#/design/page/StandardPage';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge } from '#/design/typography';
import { Notification } from '#/notifications/Notification';
import { useNotificationsHistoryList } from '#/notifications/historyMessages';

import enableNotifications from '../img/enable-notifications.png';

const ANALYTICS_INFO: AnalyticsInfo = {
  featureName: 'InAppNotification',
  componentName: 'NotificationsHistory',
  trackVisibility: true,
};

/** The messages that the backend has sent to the user. */
export function NotificationsHistory() {
  useEffect(() => {
    void AppAsyncStorage.setBoolean(APP_STORAGE_KEYS.hasViewedNotificationsHistory, true);
  }, []);
  const { query, notificationsHistoryList } = useNotificationsHistoryList({ enabled: true });

  if (query.isFetching) return <NotificationsHistorySkeletonState />;
  if (!query.isSuccess) {
    return (
      <NotificationsHistoryErrorState
        errorMessage="Oops! Something went wrong, please try again."
        retry={() => void query.refetch()}
      />
    );
  }
  if (notificationsHistoryList.length === 0) return <NotificationsHistoryEmptyListState />;
  return (
    <HistoryPage testID="NotificationsCenter" analyticsInfo={ANALYTICS_INFO}>
      <FlatList
        data={notificationsHistoryList}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item, index }) => <Notification notificationId={item.id} isFirstInList={index === 0} />}
      />
    </HistoryPage>
  );
}

export function NotificationsHistoryEmptyListState() {
  const topics = ['research advancements', 'treatment options', 'other information relevant to your specific diagnosis'];
  return (
    <HistoryPage contentContainerStyle={styles.centred}>
      <Image source={enableNotifications} style={styles.picture} />
      <View>
        <BodyLarge emphasis="medium">Here you will see latest news on:</BodyLarge>
        {topics.map((topic) => (
          <BodyLarge key={topic} emphasis="medium">{`• ${topic}`}</BodyLarge>
        ))}
      </View>
    </HistoryPage>
  );
}

export function NotificationsHistoryErrorState({ errorMessage, retry }: { errorMessage: string; retry: () => void }) {
  const { colors } = useAppTheme();
  return (
    <HistoryPage contentContainerStyle={styles.centred}>
      <BodyLarge style={[styles.error, { color: colors.zorvaneRed }]}>{errorMessage}</BodyLarge>
      <PrimaryButton onPress={retry}>Try Again</PrimaryButton>
    </HistoryPage>
  );
}

export function NotificationsHistorySkeletonState() {
  const { width, height } = useWindowDimensions();
  return (
    <HistoryPage>
      <View testID="NotificationsHistorySkeleton" style={styles.skeleton}>
        {Array.from({ length: 10 }, (_, index) => (
          <View key={index} style={[styles.skeletonBar, { width, height: 0.075 * height }]} />
        ))}
      </View>
    </HistoryPage>
  );
}

/** Lists scroll by themselves; the other states fit on the screen. */
function HistoryPage(props: StandardPageProps) {
  return <StandardPage navBarTitle="Notifications" standardBackBehavior disableScroll {...props} />;
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center', gap: SPACING.BASE },
  picture: { width: 240, height: 180 },
  error: { textAlign: 'center' },
  skeleton: { gap: 10, marginHorizontal: -SPACING.STANDARD_PAGE_HORIZONTAL_PADDING, overflow: 'hidden' },
  skeletonBar: { backgroundColor: COLORS.GRAY_200 },
});
