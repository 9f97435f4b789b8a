import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';

import { commentOn, composerNamed } from '../composer/composers';
import type { CommunityFeed } from '../feeds/feeds';
import { LikeCounter } from '../LikeCounter';
import { useMessageInput } from '../messageInput';
import { keepActivityForPage, useLikeActivity, useUnlikePost, type CommunityActivity } from './activities';
import { CommentButton } from './CommentButton';
import { CommentCounter, type ActivitySource } from './CommentCounter';

interface Props {
  activity?: CommunityActivity;
  feed: CommunityFeed;
  source: ActivitySource;
}

/** Likes and comments of a post. */
export function ActivityFooter({ activity, ...props }: Props) {
  return activity ? <Footer activity={activity} {...props} /> : null;
}

function Footer({ activity, feed, source }: Required<Props>) {
  const { navigate } = useNavigation();
  const { setMessageInputVisible } = useMessageInput();
  const { like, unlike, ownLike } = useLikes(activity, feed);

  function comment() {
    if (source === 'activityList') {
      keepActivityForPage(activity);
      navigate('ReactionList', { feedId: feed.feed_id, activityId: activity.id });
    }
    composerNamed(commentOn(activity.id)).clearEditingState();
    setMessageInputVisible(true);
  }

  return (
    <View style={styles.row}>
      <View style={styles.counts}>
        <LikeCounter
          ownLike={Boolean(ownLike)}
          likeCount={activity.reactionCounts.like}
          onSendReaction={like}
          onDeleteReaction={unlike}
        />
        <CommentCounter source={source} commentCount={activity.reactionCounts.comment} />
      </View>
      <CommentButton testID="CommentButton" authorName={activity.actor.name} onPress={comment} />
    </View>
  );
}

/** The heart changes once the server has answered. */
function useLikes({ id: activityId, actor, ownReactions }: CommunityActivity, { feed_id: feedId, display_name }: CommunityFeed) {
  const { mutateAsync: likeActivity } = useLikeActivity({ feedId, activityId });
  const { mutateAsync: unlikePost } = useUnlikePost({ feedId, activityId });
  const ownLike = ownReactions.like?.[0];
  const eventData = { reactionType: 'like', channelId: feedId, channelName: display_name, threadId: activityId, authorId: actor.id };

  async function like() {
    if (ownLike) return;
    logEvent('Community-Post-Reaction', eventData);
    await likeActivity({ activityAuthorId: actor.id }).catch(trackError);
  }

  async function unlike() {
    if (!ownLike) return;
    logEvent('Community-Post-RemoveReaction', eventData);
    await unlikePost({ reactionId: ownLike.id }).catch(trackError);
  }
  return { ownLike, like, unlike };
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', rowGap: 12, columnGap: 8 },
  counts: { flexDirection: 'row', alignItems: 'center', gap: 18 },
});
