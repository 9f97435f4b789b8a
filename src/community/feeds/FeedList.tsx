import { useFocusEffect, useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';

import { logAnalyticsEvent, logEvent } from '#/analytics/events';
import { DividerComponent } from '#/design/DividerComponent';
import { PageLoadErrorState } from '#/design/feedback/DefaultError';
import { StandardPage } from '#/design/page/StandardPage';
import { useJourneyTrackerScroll } from '#/design/page/useJourneyTrackerScroll';
import { SPACING } from '#/design/tokens/spacing';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import { useAppRoute } from '#/navigation/useAppRoute';
import { iterableService } from '#/notifications/iterableService';

import { Label } from '../text/communityText';
import { ChannelPreview } from './ChannelPreview';
import { FeedListSkeleton } from './FeedListSkeleton';
import { FeedOverlay, useCommunityModalCta } from './FeedOverlay';
import { useFollowedFeedsGroupedByCategory, type CommunityFeed } from './feeds';
import { groupStyle } from './groupStyle';

const VIEW_EVENT = 'Community-TopicList-View';

/** The community tab: the feeds that the person follows. */
export function FeedList() {
  const { data, isLoadingError: hasFailed, refetch } = useFollowedFeedsGroupedByCategory();
  const isLoading = !data && !hasFailed;
  const modalCta = useCommunityModalCta();
  const { onScroll } = useJourneyTrackerScroll({ hasJourneyTracker: true, shouldHandleJourneyTrackerAnimation: true });

  useFocusEffect(() => {
    if (isLoading) return;
    logEvent(VIEW_EVENT);
    iterableService.trackEvent(VIEW_EVENT);
  });

  return (
    <FeedPage>
      {modalCta ? (
        // Nothing else is drawn: screen readers and the keyboard would reach what lies below.
        <FeedOverlay modalCta={modalCta} />
      ) : isLoading ? (
        <FeedListSkeleton />
      ) : (
        <FlatList
          testID="FeedList"
          data={Object.entries(data ?? {})}
          keyExtractor={([title]) => title}
          renderItem={({ item: [title, feeds] }) => <FeedGroup title={title} feeds={feeds} />}
          onScroll={onScroll}
          scrollEventThrottle={16}
          contentContainerStyle={styles.list}
          ListHeaderComponent={<JourneyTrackerForNonProfile routeName="ActivityList" containerStyle={styles.tracker} />}
          ListFooterComponent={hasFailed ? <PageLoadErrorState testID="FeedListError" retry={refetch} /> : null}
          ListFooterComponentStyle={styles.end}
        />
      )}
    </FeedPage>
  );
}

/** Older links open it above the tabs, where it needs a way back. */
function FeedPage({ children }: { children: ReactNode }) {
  const isTab = useAppRoute().name === 'ActivityFeedsList';
  return (
    <StandardPage
      testID="FeedListPage"
      disableScroll
      disableHorizontalPadding
      disableTopPadding
      disableSafeArea={isTab}
      standardBackBehavior={!isTab}
      navBarTitle="Communities"
      headerStyle={styles.header}
      hasJourneyTracker
    >
      {children}
    </StandardPage>
  );
}

function FeedGroup({ title, feeds }: { title: string; feeds: CommunityFeed[] }) {
  const { navigate } = useNavigation();

  function open({ feed_id: feedId, display_name }: CommunityFeed) {
    logAnalyticsEvent('Community-TopicList-Click', { channelId: feedId, channelName: display_name });
    navigate('ActivityList', { feedId });
  }

  return (
    <View style={groupStyle}>
      <View accessible accessibilityRole="header">
        <Label emphasis="medium">{title}</Label>
      </View>
      <DividerComponent disableTopMargin />
      {feeds.map((feed) => (
        <View key={feed.id} style={styles.feed}>
          <ChannelPreview feed={feed} onSelect={() => open(feed)} />
          <DividerComponent disableTopMargin />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { marginHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  list: { flexGrow: 1 },
  end: { flexGrow: 1 },
  tracker: { marginHorizontal: 16, marginTop: 24, marginBottom: 8 },
  feed: { gap: 16 },
});
