import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { FlatList, RefreshControl, StyleSheet, type TextInput } from 'react-native';

import { logEvent } from '#/analytics/events';
import { isGone } from '#/base/api/apiErrors';
import { useWatched } from '#/base/watched';
import { DividerComponent } from '#/design/DividerComponent';
import { DefaultError, PageLoadErrorState } from '#/design/feedback/DefaultError';
import { StandardPage } from '#/design/page/StandardPage';
import { COLORS } from '#/design/tokens/colors';
import { useAppRoute } from '#/navigation/useAppRoute';
import { iterableService } from '#/notifications/iterableService';

import { commentOn } from '../composer/composers';
import { DiscardConfirmationModal } from '../composer/DiscardConfirmationModal';
import { useFeedById, type CommunityFeed } from '../feeds/feeds';
import { ListLoading } from '../ListLoading';
import { useMessageInput, useMessageInputText } from '../messageInput';
import { readPostParams } from '../postParams';
import { useActivityById, type CommunityActivity } from '../posts/activities';
import { ActivityHeader } from '../posts/ActivityHeader';
import { CommentReaction } from './CommentReaction';
import { useReactionList } from './comments';
import { ReactionListHeader } from './ReactionListHeader';
import { ReplyInput } from './ReplyInput';
import { ReplyInputProvider } from './replyInputContext';
import { useFocusRequest } from './useFocusRequest';
import { useSuggestedReply } from './useSuggestedReply';

const VIEW_EVENT = 'Community-Post-View';

/** A post with its comments. */
export function ReactionList() {
  const { feedId, activityId, reactionId, replyPrefillType } = readPostParams(useAppRoute().params);
  const navigation = useNavigation();
  const { feed, activity, isDeleted, hasFailed, retry } = usePost(feedId, activityId);
  const { setPressedBack } = useMessageInput();
  const { shown, clearEditingState } = useMessageInputText(commentOn(activityId));
  const hasWritten = useWatched(useWatched(shown).text, Boolean);
  const messageInputRef = useRef<TextInput>(null);
  useSuggestedReply(activityId, reactionId, replyPrefillType);
  useFocusRequest(messageInputRef);
  useEffect(() => clearEditingState, [clearEditingState]);

  useFocusEffect(() => {
    if (!feed || !activity) return;
    const eventData = { channelId: feed.feed_id, channelName: feed.display_name, threadId: activity.id };
    logEvent(VIEW_EVENT, eventData);
    iterableService.trackEvent(VIEW_EVENT, eventData);
  });

  const closeIfInFront = () => navigation.isFocused() && navigation.goBack();
  const leave = () => setPressedBack(true);
  return (
    <StandardPage
      testID="ReactionList"
      disableScroll
      disableHorizontalPadding
      disableTopPadding
      headerStyle={styles.header}
      onBack={leave}
      navBarTitle={
        feed && activity && !isDeleted ? (
          <ActivityHeader feed={feed} activity={activity} showFeedName containerStyles={styles.author} onDeleted={closeIfInFront} />
        ) : null
      }
      footerComponent={
        // What somebody has written doesn't go with the post.
        activity && (hasWritten || !isDeleted) ? (
          <ReplyInputProvider value={{ messageInputRef }}>
            <ReplyInput feedId={feedId} activity={activity} />
          </ReplyInputProvider>
        ) : null
      }
    >
      <DiscardConfirmationModal testID="DiscardConfirmationModal" composer={commentOn(activityId)} />
      {isDeleted ? (
        <PageLoadErrorState
          testID="DeletedPost"
          errorMessage="This post is no longer here. The person who wrote it may have deleted it."
          callToAction="Go back"
          retry={leave}
        />
      ) : hasFailed ? (
        <DefaultError retry={retry} message="This post could not be loaded." />
      ) : activity ? (
        <Comments feed={feed} activity={activity} />
      ) : (
        <ListLoading />
      )}
    </StandardPage>
  );
}

/** A post shows only together with its feed, so that they fail together too. */
function usePost(feedId: string, activityId: string) {
  const { data: feed, ...feedQuery } = useFeedById(feedId);
  const { data: activity, ...activityQuery } = useActivityById({ feedId, activityId });
  // Without ids there is nothing to ask for.
  const hasFailed = activity === null || activityQuery.isLoadingError || feedQuery.isLoadingError;

  const retry = () => Promise.all([activityQuery.refetch(), feed ? undefined : feedQuery.refetch()]);
  return { feed, activity, isDeleted: isGone(activityQuery.error), hasFailed, retry };
}

function Comments({ feed, activity }: { feed?: CommunityFeed; activity: CommunityActivity }) {
  const { data, isLoadingOrRefetching, isError, loadMore, refetch } = useReactionList({ activityId: activity.id });
  const [isRefreshing, setIsRefreshing] = useState(false);
  const isFirstLoad = data.length === 0 && (isLoadingOrRefetching || isRefreshing);

  async function refresh() {
    setIsRefreshing(true);
    await refetch();
    setIsRefreshing(false);
  }

  return (
    <FlatList
      testID="ReactionListComments"
      data={data}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <CommentReaction feed={feed} activityId={activity.id} comment={item} />}
      keyboardShouldPersistTaps="handled"
      onEndReached={loadMore}
      onEndReachedThreshold={0.5}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={() => void refresh()} />}
      style={styles.list}
      ListHeaderComponent={
        <>
          {feed ? <ReactionListHeader feed={feed} activity={activity} onSelect={ignore} /> : null}
          <DividerComponent disableTopMargin />
          {isFirstLoad ? <ListLoading /> : null}
        </>
      }
      ListFooterComponent={
        isError && !isFirstLoad ? (
          <PageLoadErrorState
            testID="CommentsError"
            errorMessage="The comments could not be loaded."
            retry={refresh}
          />
        ) : null
      }
      ListFooterComponentStyle={styles.end}
    />
  );
}

function ignore() {}

const styles = StyleSheet.create({
  header: { borderBottomWidth: 1, borderBottomColor: COLORS.BLACK_12, paddingHorizontal: 16 },
  author: { flex: 1, marginLeft: 16 },
  list: { flex: 1 },
  end: { paddingVertical: 24 },
});
