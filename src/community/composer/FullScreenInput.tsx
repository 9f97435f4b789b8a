/*
 * Lets a person write a post in full screen or change an existing one. Title, input, send button
 * and both modals share one composer, found by a name made from the feed's id, so the text lives
 * there and not in this component. Sending takes one of three ways: a change goes through
 * `contribute`, a new post goes out directly once the profile is confirmed, and otherwise the
 * confirmation modal is opened and sends it later. The back control only records a press, which
 * the discard modal answers.
 */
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
import { useIsSending, useMessageInput, useMessageInputText, useMessageInputTextContext } from '../messageInput';
import { usePartialUpdateActivity, useSendActivity } from '../posts/activities';
import { newPostIn } from './composers';
import { ConfirmProfileModal } from './ConfirmProfileModal';
import { DiscardConfirmationModal } from './DiscardConfirmationModal';
import { SendControl } from './SendControl';
import { useContribution } from './useContribution';
import { useEditEvent } from './useEditEvent';

/** Writes a new post, or changes one. */
export function FullScreenInput({ feedId }: { feedId: string }) {
  // Undefined while the feed isn't among the followed ones. The caption is empty then, but
  // composing goes on with the `feedId` from the props.
  const feed = useFollowedFeeds().find(({ feed_id }) => feed_id === feedId);
  const channel = { channelId: feed?.feed_id, channelName: feed?.display_name };
  const { setMessageInputVisible, setPressedBack } = useMessageInput();
  // Feed `42` gives `post in 42`: each feed keeps a draft of its own.
  const composer = newPostIn(feedId);
  const { shown, clearEditingState } = useMessageInputText(composer);
  const { editing } = useWatched(shown);
  const isSending = useIsSending(composer);
  const { send, sendNewPost } = useSending(feedId, feed?.feed_id);

  // Leaving the page brings the new post's draft back into view, while a half-made change stays in
  // the composer for later. The dependencies have to be stable functions, or the cleanup would end
  // an edit while the person is typing.
  useEffect(() => {
    setMessageInputVisible(true);
    return () => {
      clearEditingState();
      setMessageInputVisible(false);
    };
  }, [setMessageInputVisible, clearEditingState]);

  const isFeedKnown = feed !== undefined;
  // The events carry the feed's id and name, so nothing is logged before the feed is known. The
  // blur event repeats the data of its focus event.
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
          composer={composer}
          feedId={feedId}
          viewEvent="Community-ConfirmProfile-View"
          isLoading={isSending}
          handleSendMessage={sendNewPost}
        />,
        <SendControl key="send" composer={composer} onPress={send} />,
      ]}
    >
      <DiscardConfirmationModal testID="DiscardConfirmationModal" composer={composer} />
      <PostInput composer={composer} eventData={{ type: 'post', ...channel, threadId: editing?.id }} />
    </StandardPage>
  );
}

function PostInput({ composer, eventData }: { composer: string; eventData: object }) {
  // While the text is being sent the field is locked, so what is stored and what is shown can't
  // drift apart.
  const { text, isSending, setText } = useMessageInputTextContext(composer);
  const logEdit = useEditEvent();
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
        // Goes into whichever draft is shown, the new post or the change.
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
  const { shown } = useMessageInputText(newPostIn(feedId));
  const { mutate } = useSendActivity({ feedId });
  const { mutateAsync: updateActivity } = usePartialUpdateActivity();
  const contribute = useContribution(newPostIn(feedId));

  // Called from two places: directly by `send`, and by the confirmation modal with the text the
  // person agreed to. That is why it takes the message instead of reading the composer.
  function sendNewPost(message: string) {
    Keyboard.dismiss();
    logEvent('Community-MessageInput-Send', { channelId, isEdit: false });
    mutate({ message });
  }

  function send() {
    Keyboard.dismiss();
    // Read at the press and not during rendering, so it is the draft shown at that moment.
    const { text, editing } = shown.get();
    if (editing) {
      const { id: activityId, collectionItemId = '' } = editing;
      logEvent('Community-MessageInput-Send', { channelId, threadId: activityId, isEdit: true });
      // Not awaited, because `contribute` tracks errors and shows the failure message itself. It
      // closes this page only if the same draft is still in front. Changes need no confirmed
      // profile.
      void contribute({
        feedId,
        message: text.get(),
        // Called once per draft; the function it gives is kept there and used again for later
        // tries. `changed` brings the feed and the text of that try.
        begin: () => (changed) => updateActivity({ activityId, collectionItemId, ...changed }),
        failureMessage: "Your changes couldn't be saved. Please try again.",
        closesComposer: true,
      });
    } else if (communityActionableEvents.hasConfirmedCommunityProfile) {
      sendNewPost(text.get());
    } else {
      // Nothing is sent yet. The draft stays as it is until the person agrees in the modal, which
      // then calls `sendNewPost`.
      setConfirmProfileModalVisible(true);
    }
  }
  return { send, sendNewPost };
}

const styles = StyleSheet.create({
  title: { flex: 1, alignItems: 'center', marginHorizontal: 16 },
  bold: { fontWeight: 'bold' },
  text: { ...TEXT_STYLES.MESSAGE_TEXT, color: COLORS.BLACK_87 },
  input: { flex: 1, paddingVertical: 16, textAlignVertical: 'top', outlineStyle: 'solid', outlineWidth: 0 },
});
