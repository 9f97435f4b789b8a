import { useFocusEffect } from '@react-navigation/native';
import { useEffect } from 'react';
import { Keyboard, StyleSheet, TextInput, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { useWatched } from '#/base/watched';
import { FONT_MULTIPLIER } from '#/design/fontScale';
import { StandardPage } from '#/design/page/StandardPage';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { COLORS } from '#/design/tokens/colors';
import { TEXT_STYLES } from '#/design/tokens/textStyles';
import { Caption, ShortTitle } from '#/design/typography';

import { useCommunityContext } from '../communityContext';
import { useConfirmProfileModalContext } from '../confirmProfileModal';
import { useFollowedFeeds } from '../feeds/feeds';
import { useMessageInput, useMessageInputText, useMessageInputTextContext } from '../messageInput';
import { usePartialUpdateActivity, useSendActivity } from '../posts/activities';
import { ConfirmProfileModal } from './ConfirmProfileModal';
import { DiscardConfirmationModal } from './DiscardConfirmationModal';
import { SendControl } from './SendControl';
import { useIsSending } from './sending';
import { useContribution } from './useContribution';
import { useEditEvent } from './useEditEvent';

/** Writes a new post, or changes one. */
export function FullScreenInput({ feedId }: { feedId: string }) {
  const feed = useFollowedFeeds().find(({ feed_id }) => feed_id === feedId);
  const channel = { channelId: feed?.feed_id, channelName: feed?.display_name };
  const { setMessageInputVisible, setPressedBack } = useMessageInput();
  const { draft, resetInput } = useMessageInputText();
  const editing = useWatched(draft, (written) => written.editing);
  const { send, sendNewPost, isLoading } = useSending(feedId, feed?.feed_id);

  useEffect(() => {
    setMessageInputVisible(true);
    return () => {
      resetInput();
      setMessageInputVisible(false);
    };
  }, [setMessageInputVisible, resetInput]);

  const isFeedKnown = feed !== undefined;
  useFocusEffect(() => {
    if (!isFeedKnown) return undefined;
    const eventData = { type: 'post', ...channel };
    logEvent('Community-MessageInput-Focus', eventData);
    return () => logEvent('Community-MessageInput-Blur', eventData);
  });

  return (
    <StandardPage
      testID="FullScreenActivityInput"
      disableScroll
      disableTopPadding
      onBack={() => setPressedBack(true)}
      navBarTitle={
        <View style={styles.title}>
          <View accessible accessibilityRole="header">
            <ShortTitle style={styles.bold}>{editing ? 'Edit Post' : 'New Post'}</ShortTitle>
          </View>
          <Caption emphasis="medium" numberOfLines={1}>
            {feed?.display_name ?? ''}
          </Caption>
        </View>
      }
      navBarChildren={[
        <ConfirmProfileModal
          key="question"
          testID="ConfirmProfileModal"
          feedId={feedId}
          viewEvent="Community-ConfirmProfile-View"
          isLoading={isLoading}
          handleSendMessage={sendNewPost}
        />,
        <SendControl key="send" onPress={send} />,
      ]}
    >
      <DiscardConfirmationModal testID="DiscardConfirmationModal" />
      <PostInput eventData={{ type: 'post', ...channel, threadId: editing?.id }} />
    </StandardPage>
  );
}

function PostInput({ eventData }: { eventData: object }) {
  const { text, setText } = useMessageInputTextContext();
  const logEdit = useEditEvent();
  const isSending = useIsSending();
  return (
    <TextInput
      testID="FullScreenActivityInputProps"
      accessibilityLabel="Your post"
      multiline
      autoFocus
      editable={!isSending}
      placeholder="Start a conversation"
      placeholderTextColor={COLORS.BLACK_60}
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      value={text}
      onChangeText={(next) => {
        setText(next);
        logEdit(next, eventData);
      }}
      style={[scaledTextStyle(styles.text), styles.input]}
    />
  );
}

function useSending(feedId: string, channelId?: string) {
  const { communityActionableEvents } = useCommunityContext();
  const { setConfirmProfileModalVisible } = useConfirmProfileModalContext();
  const { draft } = useMessageInputText();
  const { mutate, isLoading } = useSendActivity({ feedId });
  const { mutateAsync: updateActivity } = usePartialUpdateActivity();
  const contribute = useContribution();

  function sendNewPost() {
    Keyboard.dismiss();
    logEvent('Community-MessageInput-Send', { channelId, isEdit: false });
    mutate({ message: draft.get().text });
  }

  function send() {
    Keyboard.dismiss();
    const { text: message, editing } = draft.get();
    if (editing) {
      const { id: activityId, collectionItemId = '' } = editing;
      logEvent('Community-MessageInput-Send', { channelId, threadId: activityId, isEdit: true });
      void contribute({
        message,
        send: () => updateActivity({ feedId, activityId, collectionItemId, message }),
        failureMessage: "Your changes couldn't be saved. Please try again.",
        closesComposer: true,
      });
    } else if (communityActionableEvents.hasConfirmedCommunityProfile) {
      sendNewPost();
    } else {
      setConfirmProfileModalVisible(true);
    }
  }
  return { send, sendNewPost, isLoading };
}

const styles = StyleSheet.create({
  title: { flex: 1, alignItems: 'center', marginHorizontal: 16 },
  bold: { fontWeight: 'bold' },
  text: { ...TEXT_STYLES.MESSAGE_TEXT, color: COLORS.BLACK_87 },
  input: { flex: 1, paddingVertical: 16, textAlignVertical: 'top', outlineStyle: 'solid', outlineWidth: 0 },
});
