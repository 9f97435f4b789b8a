/*
 * Renders a comment with its author, text, first link preview and like button. The props are
 * handed on whole to the header and the footer. The footer turns taps on the heart into mutations
 * and logs them with the ids of feed, post and comment.
 */
import { StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';

import { AuthorRow } from '../AuthorRow';
import { DateText } from '../DateText';
import type { CommunityFeed } from '../feeds/feeds';
import { LikeCounter } from '../LikeCounter';
import { CommunityMarkdown } from '../text/CommunityMarkdown';
import { UrlPreview } from '../UrlPreview';
import { useLikeComment, useUnlikeComment, type CommunityComment } from './comments';
import { OptionsButton } from './OptionsButton';

interface Props {
  feed?: CommunityFeed;
  activityId: string;
  comment: CommunityComment;
}

/** One comment under a post. */
export function CommentReaction(props: Props) {
  const { data } = props.comment;
  // Attachments may be missing altogether, hence the empty list; of several, only the first is
  // shown.
  const [preview] = data.attachments ?? [];
  return (
    <View testID="CommentReaction" style={styles.comment}>
      <CommentHeader {...props} />
      <View style={styles.content}>
        <CommunityMarkdown text={data.text} />
        {preview ? <UrlPreview attachment={preview} /> : null}
        <CommentFooter {...props} />
      </View>
    </View>
  );
}

function CommentHeader(props: Props) {
  const { user, createdAt } = props.comment;
  return (
    <AuthorRow author={user} menu={<OptionsButton {...props} />}>
      <DateText date={createdAt} />
    </AuthorRow>
  );
}

function CommentFooter({ feed, activityId, comment: { id: commentId, userId, ownLikeReactionId, childrenCounts } }: Props) {
  // `mutateAsync` returns a promise, which `LikeCounter` awaits before it accepts the next tap.
  const { mutateAsync: likeComment } = useLikeComment({ activityId, commentId });
  const { mutateAsync: unlikeComment } = useUnlikeComment({ activityId, commentId });
  const eventData = {
    reactionType: 'like',
    channelId: feed?.feed_id,
    channelName: feed?.display_name,
    threadId: activityId,
    messageId: commentId,
    authorId: userId,
  };

  async function like() {
    logEvent('Community-Post-Reaction', eventData);
    // A like is sent with the id of its feed, so without a feed there is nothing to send.
    if (!feed) return;
    // The error is caught here because `LikeCounter` unlocks only after its promise resolves; a
    // rejection would leave the heart dead to further taps.
    await likeComment({ feedId: feed.feed_id, replyAuthorId: userId }).catch(trackError);
  }

  async function unlike() {
    // A like is taken back by the id of the reaction, not of the comment. The same id decides
    // whether the heart is filled.
    if (!ownLikeReactionId) return;
    logEvent('Community-Post-RemoveReaction', eventData);
    await unlikeComment({ reactionId: ownLikeReactionId }).catch(trackError);
  }

  return (
    <LikeCounter
      ownLike={Boolean(ownLikeReactionId)}
      likeCount={childrenCounts.like}
      onSendReaction={like}
      onDeleteReaction={unlike}
    />
  );
}

/**
 * The content's margin of 48 is the default picture width of 40 plus the gap of 8 in `AuthorRow`;
 * change them together.
 */
const styles = StyleSheet.create({
  comment: { paddingHorizontal: 16, paddingVertical: 12, gap: 8 },
  // In line with the name.
  content: { marginLeft: 48, alignItems: 'flex-start', gap: 4 },
});
