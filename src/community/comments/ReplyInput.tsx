import { Keyboard, StyleSheet, TextInput, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { FONT_MULTIPLIER } from '#/design/fontScale';
import { useFooterLayout } from '#/design/page/fixedFooterContext';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

import { useCommunityContext } from '../communityContext';
import { commentOn } from '../composer/composers';
import { ConfirmProfileModal } from '../composer/ConfirmProfileModal';
import { SendControl } from '../composer/SendControl';
import { useContribution } from '../composer/useContribution';
import { useEditEvent } from '../composer/useEditEvent';
import { useConfirmProfileModalContext } from '../confirmProfileModal';
import { useFollowedFeeds } from '../feeds/feeds';
import { useIsSending, useMessageInput, useMessageInputText, useMessageInputTextContext } from '../messageInput';
import type { CommunityActivity } from '../posts/activities';
import { usePartialUpdateCommentReaction, useSendCommentReaction } from './comments';
import { useReplyInputContext } from './replyInputContext';

interface Props {
  feedId: string;
  /** What is commented on. */
  activity: CommunityActivity;
}

/** The bar in which people write a comment, or change one. */
export function ReplyInput({ feedId, activity }: Props) {
  const feed = useFollowedFeeds().find(({ feed_id }) => feed_id === feedId);
  const { send, sendNewComment } = useSending({ feedId, activity }, feed?.feed_id);
  const composer = commentOn(activity.id);
  const isSending = useIsSending(composer);
  return (
    // Toasts keep clear of it.
    <View onLayout={useFooterLayout()} style={styles.bar}>
      <ConfirmProfileModal
        testID="ConfirmProfileModal"
        composer={composer}
        feedId={feedId}
        activity={activity}
        viewEvent="Community-ConfirmProfile-View"
        isLoading={isSending}
        handleSendMessage={sendNewComment}
      />
      <CommentField
        composer={composer}
        eventData={{ type: 'reply', channelId: feed?.feed_id, channelName: feed?.display_name, threadId: activity.id }}
      />
      <View style={styles.send}>
        <SendControl composer={composer} onPress={send} />
      </View>
    </View>
  );
}

function CommentField({ composer, eventData }: { composer: string; eventData: object }) {
  const { messageInputRef } = useReplyInputContext();
  const { setMessageInputVisible } = useMessageInput();
  const { text, editing, isSending, setText, resetInput } = useMessageInputTextContext(composer);
  const logEdit = useEditEvent();

  const report = (event: 'Focus' | 'Blur') => () => {
    setMessageInputVisible(event === 'Focus');
    logEvent(`Community-MessageInput-${event}`, eventData);
  };

  function change(next: string) {
    // The thread is in view: what people have found there must not turn into their next comment.
    if (next || editing) setText(next);
    else resetInput();
    logEdit(next, eventData);
  }

  function leave() {
    if (editing && !text) resetInput();
    report('Blur')();
  }

  return (
    <TextInput
      ref={messageInputRef}
      testID="ReplyInput"
      accessibilityLabel="Your comment"
      multiline
      editable={!isSending}
      placeholder={editing ? 'Change your comment' : 'Add a comment'}
      placeholderTextColor={COLORS.BLACK_60}
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      value={text}
      onFocus={report('Focus')}
      onBlur={leave}
      onChangeText={change}
      style={[scaledTextStyle(TEXT_STYLES.SUBHEAD), styles.field]}
    />
  );
}

function useSending({ feedId, activity: { id: activityId, actor } }: Props, channelId?: string) {
  const { communityActionableEvents } = useCommunityContext();
  const { setConfirmProfileModalVisible } = useConfirmProfileModalContext();
  const { shown } = useMessageInputText(commentOn(activityId));
  const { mutate } = useSendCommentReaction({ activityId, feedId });
  const { mutateAsync: updateComment } = usePartialUpdateCommentReaction(activityId);
  const contribute = useContribution(commentOn(activityId));

  function sendNewComment(message: string) {
    Keyboard.dismiss();
    logEvent('Community-MessageInput-Send', { channelId, threadId: activityId, isEdit: false });
    mutate({ message, activityAuthorId: actor.id });
  }

  function send() {
    Keyboard.dismiss();
    const { text, editing } = shown.get();
    if (editing) {
      logEvent('Community-MessageInput-Send', { channelId, threadId: activityId, messageId: editing.id, isEdit: true });
      void contribute({
        feedId,
        message: text.get(),
        begin: () => ({ message }) => updateComment({ commentId: editing.id, message }),
        failureMessage: "Your changes couldn't be saved. Please try again.",
      });
    } else if (communityActionableEvents.hasConfirmedCommunityProfile) {
      sendNewComment(text.get());
    } else {
      setConfirmProfileModalVisible(true);
    }
  }
  return { send, sendNewComment };
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 12,
    padding: 10,
    borderTopWidth: 1,
    borderTopColor: COLORS.LIGHTEST_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  field: {
    flex: 1,
    minHeight: 40,
    maxHeight: 140,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 20,
    color: COLORS.BLACK_87,
    backgroundColor: 'rgba(228, 228, 228, 0.6)',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  send: { height: 40, justifyContent: 'center' },
});
