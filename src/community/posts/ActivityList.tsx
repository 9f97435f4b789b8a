import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Animated, Platform, RefreshControl, StyleSheet, View, type ListRenderItem } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { logAnalyticsEvent } from '#/analytics/events';
import { useOnce } from '#/base/watched';
import { DividerComponent } from '#/design/DividerComponent';
import { PageLoadErrorState } from '#/design/feedback/DefaultError';
import { HEADER_HEIGHT } from '#/design/page/StandardPageHeader';
import { SPACING } from '#/design/tokens/spacing';
import { BodySmall, ShortTitle, TitleMedium } from '#/design/typography';
import { useAppRoute } from '#/navigation/useAppRoute';
import { iterableService } from '#/notifications/iterableService';

import { FeedIcon } from '../feeds/FeedIcon';
import { useFeedById, type CommunityFeed } from '../feeds/feeds';
import { ListLoading } from '../ListLoading';
import { readPostParams } from '../postParams';
import { keepActivityForPage, useActivityList, type CommunityActivity } from './activities';
import { ActivityBox } from './ActivityBox';
import { ActivityListHeader } from './ActivityListHeader';
import { ActivityPrompt } from './ActivityPrompt';
import { StandardPageWithAnimatedHeader } from './StandardPageWithAnimatedHeader';

const VIEW_EVENT = 'Community-PostList-View';

/** Lets the last post be scrolled above the floating button. */
const SPACE_FOR_PROMPT = 84;

/** The posts of a feed. */
export function ActivityList() {
  const { feedId } = readPostParams(useAppRoute().params);
  const { navigate, goBack } = useNavigation();
  const { feed, posts, isLoading, hasFailed, ...list } = useFeedWithPosts(feedId);
  const { top, bottom } = useSafeAreaInsets();
  const scrollY = useOnce(() => new Animated.Value(0));

  useFocusEffect(() => {
    if (isLoading || !feed) return;
    const eventData = { channelId: feed.feed_id, channelName: feed.display_name };
    logAnalyticsEvent(VIEW_EVENT, eventData);
    iterableService.trackEvent(VIEW_EVENT, eventData);
  });

  function open(activity: CommunityActivity) {
    if (feed) {
      const eventData = { channelId: feed.feed_id, channelName: feed.display_name, threadId: activity.id };
      logAnalyticsEvent('Community-PostList-Click', eventData);
    }
    keepActivityForPage(activity);
    navigate('ReactionList', { feedId, activityId: activity.id });
  }

  const renderItem: ListRenderItem<CommunityActivity> = ({ item }) =>
    feed ? <ActivityBox activity={item} feed={feed} source="activityList" onSelect={open} /> : null;

  return (
    <StandardPageWithAnimatedHeader
      testID="ActivityList"
      disableScroll
      disableHorizontalPadding
      disableTopPadding
      disableSafeArea
      headerStyle={styles.header}
      onBack={goBack}
      scrollY={scrollY}
      navBarTitle={feed ? <FeedTitle feed={feed} /> : null}
    >
      <Animated.FlatList
        testID="ActivityListPosts"
        data={posts}
        renderItem={renderItem}
        keyExtractor={({ id }) => id}
        ItemSeparatorComponent={Separator}
        onEndReached={list.loadMore}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], { useNativeDriver: Platform.OS !== 'web' })}
        scrollEventThrottle={16}
        refreshControl={<RefreshControl refreshing={list.isRefreshing} onRefresh={() => void list.refresh()} />}
        ListHeaderComponent={
          feed ? (
            <ActivityListHeader
              title={feed.display_name}
              description={feed.description}
              feedHeroImage={feed.hero_image_url}
              scrollY={scrollY}
            />
          ) : (
            // The back button lies over the page.
            <View style={{ height: top + HEADER_HEIGHT }} />
          )
        }
        ListEmptyComponent={isLoading ? <ListLoading /> : hasFailed ? null : <NoPosts />}
        ListFooterComponent={
          <>
            {hasFailed && !isLoading ? <PageLoadErrorState testID="ActivityListError" retry={list.refresh} /> : null}
            <View style={{ height: SPACE_FOR_PROMPT + bottom }}>{isLoading && posts.length > 0 ? <ListLoading /> : null}</View>
          </>
        }
      />
      <ActivityPrompt onPress={() => navigate('FullScreenActivityInput', { feedId })} />
    </StandardPageWithAnimatedHeader>
  );
}

/** Without its feed no post can be drawn, so that both are loaded and asked for again together. */
function useFeedWithPosts(feedId: string) {
  const [isRefreshing, setIsRefreshing] = useState(false);
  const { data: feed, isError, refetch } = useFeedById(feedId);
  const list = useActivityList({ feedId });

  async function refresh() {
    setIsRefreshing(true);
    await Promise.all([list.refetch(), feed ? undefined : refetch()]);
    setIsRefreshing(false);
  }

  const posts = list.data;
  return {
    feed,
    posts,
    isLoading: list.isLoadingOrRefetching || (isRefreshing && (posts.length === 0 || !feed)),
    hasFailed: list.isError || (isError && !feed),
    isRefreshing,
    refresh,
    loadMore: list.loadMore,
  };
}

const Separator = () => <DividerComponent disableTopMargin />;

function NoPosts() {
  return (
    <View style={styles.empty}>
      <TitleMedium disabled style={styles.centred}>
        No conversations yet
      </TitleMedium>
      <BodySmall disabled style={styles.centred}>
        Be the first to share your thoughts or experiences
      </BodySmall>
    </View>
  );
}

function FeedTitle({ feed }: { feed: CommunityFeed }) {
  return (
    <View style={styles.title}>
      <FeedIcon address={feed.icon_image_url} size={36} />
      <View accessible accessibilityRole="header" style={styles.name}>
        <ShortTitle numberOfLines={1}>{feed.display_name}</ShortTitle>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { marginHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16, marginLeft: 16, marginRight: 56 },
  name: { flexShrink: 1 },
  empty: { paddingTop: 32, paddingHorizontal: 16 },
  centred: { textAlign: 'center' },
});
