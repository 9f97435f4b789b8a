import { Keyboard, StyleSheet, TextInput, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { FONT_MULTIPLIER } from '#/design/fontScale';
import { useFooterLayout } from '#/design/page/fixedFooterContext';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

import { useCommunityContext } from '../communityContext';
import { ConfirmProfileModal } from '../composer/ConfirmProfileModal';
import { SendControl } from '../composer/SendControl';
import { useIsSending } from '../composer/sending';
import { useContribution } from '../composer/useContribution';
import { useEditEvent } from '../composer/useEditEvent';
import { useConfirmProfileModalContext } from '../confirmProfileModal';
import { useFollowedFeeds } from '../feeds/feeds';
import { useMessageInput, useMessageInputText, useMessageInputTextContext } from '../messageInput';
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
  const { send, sendNewComment, isLoading } = useSending({ feedId, activity }, feed?.feed_id);
  return (
    // Toasts keep clear of it.
    <View onLayout={useFooterLayout()} style={styles.bar}>
      <ConfirmProfileModal
        testID="ConfirmProfileModal"
        feedId={feedId}
        activity={activity}
        viewEvent="Community-ConfirmProfile-View"
        isLoading={isLoading}
        handleSendMessage={sendNewComment}
      />
      <CommentField
        eventData={{ type: 'reply', channelId: feed?.feed_id, channelName: feed?.display_name, threadId: activity.id }}
      />
      <View style={styles.send}>
        <SendControl onPress={send} />
      </View>
    </View>
  );
}

function CommentField({ eventData }: { eventData: object }) {
  const { messageInputRef } = useReplyInputContext();
  const { setMessageInputVisible } = useMessageInput();
  const { text, setText } = useMessageInputTextContext();
  const isSending = useIsSending();
  const logEdit = useEditEvent();

  const report = (event: 'Focus' | 'Blur') => () => {
    setMessageInputVisible(event === 'Focus');
    logEvent(`Community-MessageInput-${event}`, eventData);
  };

  return (
    <TextInput
      ref={messageInputRef}
      testID="ReplyInput"
      accessibilityLabel="Your comment"
      multiline
      editable={!isSending}
      placeholder="Add a comment"
      placeholderTextColor={COLORS.BLACK_60}
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      value={text}
      onFocus={report('Focus')}
      onBlur={report('Blur')}
      onChangeText={(next) => {
        setText(next);
        logEdit(next, eventData);
      }}
      style={[scaledTextStyle(TEXT_STYLES.SUBHEAD), styles.field]}
    />
  );
}

function useSending({ feedId, activity: { id: activityId, actor } }: Props, channelId?: string) {
  const { communityActionableEvents } = useCommunityContext();
  const { setConfirmProfileModalVisible } = useConfirmProfileModalContext();
  const { draft } = useMessageInputText();
  const { mutate, isLoading } = useSendCommentReaction({ activityId, feedId });
  const { mutateAsync: updateComment } = usePartialUpdateCommentReaction(activityId);
  const contribute = useContribution();

  function sendNewComment() {
    Keyboard.dismiss();
    logEvent('Community-MessageInput-Send', { channelId, threadId: activityId, isEdit: false });
    mutate({ message: draft.get().text, activityAuthorId: actor.id });
  }

  function send() {
    Keyboard.dismiss();
    const { text: message, editing } = draft.get();
    if (editing) {
      logEvent('Community-MessageInput-Send', { channelId, threadId: activityId, messageId: editing.id, isEdit: true });
      void contribute({
        message,
        send: () => updateComment({ commentId: editing.id, message }),
        failureMessage: "Your changes couldn't be saved. Please try again.",
      });
    } else if (communityActionableEvents.hasConfirmedCommunityProfile) {
      sendNewComment();
    } else {
      setConfirmProfileModalVisible(true);
    }
  }
  return { send, sendNewComment, isLoading };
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
