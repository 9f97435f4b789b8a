import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';

import { logEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { SECOND_MILLIS } from '#/base/time';
import { CancelButton } from '#/design/buttons/CancelButton';
import { PageLoadErrorState } from '#/design/feedback/DefaultError';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { animateNextLayout } from '#/design/motion';
import { BackKey } from '#/design/page/BackKey';
import { StandardPage } from '#/design/page/StandardPage';
import { WhileInFront } from '#/design/page/WhileInFront';
import { useToast } from '#/design/toast/toastContext';
import { COLORS } from '#/design/tokens/colors';
import { ShortTitle } from '#/design/typography';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';

import { useCommunityContext } from '../communityContext';
import { questionFrom } from '../composer/composers';
import { ConfirmProfileModal } from '../composer/ConfirmProfileModal';
import { useConfirmProfileModalContext } from '../confirmProfileModal';
import { useFollowedFeedsGroupedByCategory } from '../feeds/feeds';
import { useMessageInputText, useMessageInputTextContext } from '../messageInput';
import { useSendActivity } from '../posts/activities';
import { CommunityRow } from './CommunityRow';
import { PostArea } from './PostArea';
import { readDraft } from './shareParams';
import { useShareEvents } from './useShareEvents';

/** Posts a question that the AI has drafted to one of the person's feeds. */
export function ShareToCommunity() {
  const draft = readDraft(useAppRoute().params);
  const { goBack } = useNavigation();
  const [selectedId, setSelectedId] = useState<string>();
  const composer = questionFrom(draft);
  const { resetInput } = useMessageInputText(composer, draft);
  const { text: content, isSending, setText } = useMessageInputTextContext(composer);
  const { pageData, log } = useShareEvents();
  const { post, sendPost } = usePosting(composer, selectedId);
  const isHeld = useHold(isSending);
  useAnalyticsViewEvent('View', pageData);
  useKeyboardAnimation();

  function close() {
    if (isHeld) return;
    log('Click', { button_name: 'Cancel' });
    if (!isSending) resetInput();
    goBack();
  }

  return (
    <StandardPage
      testID="ShareToCommunity"
      isModalPresentation
      disableScroll
      disableTopPadding
      disableHorizontalPadding
      headerStyle={styles.header}
      navBarStyle={styles.title}
      navBarTitle={
        <View accessible accessibilityRole="header">
          <ShortTitle>Share with</ShortTitle>
        </View>
      }
      navBarChildren={<CancelButton disabled={isHeld} onPress={close} />}
    >
      <WhileInFront>
        <BackKey
          answer={() => {
            close();
            return true;
          }}
        />
      </WhileInFront>
      <Feeds selectedId={selectedId} onSelect={setSelectedId} isLocked={isSending} />
      {selectedId ? (
        <>
          <PostArea content={content} onChangeText={setText} onPress={() => post(content)} isLoading={isSending} />
          <ConfirmProfileModal
            testID="ShareToCommunity-ConfirmProfileModal"
            composer={composer}
            feedId={selectedId}
            viewEvent="Community-ConfirmProfile-View"
            isLoading={isSending}
            handleSendMessage={sendPost}
            simplifiedFlow
          />
        </>
      ) : null}
    </StandardPage>
  );
}

interface FeedsProps {
  selectedId?: string;
  onSelect: (feedId?: string) => void;
  isLocked: boolean;
}

/** All that the person follows, the selected one first. */
function Feeds({ selectedId, onSelect, isLocked }: FeedsProps) {
  const { data, isLoadingError, refetch } = useFollowedFeedsGroupedByCategory();
  const feeds = Object.values(data ?? {}).flat();
  const isSelected = (id: string) => id === selectedId;
  const ordered = [...feeds.filter(({ feed_id }) => isSelected(feed_id)), ...feeds.filter(({ feed_id }) => !isSelected(feed_id))];
  if (!data && !isLoadingError) return <DefaultLoading />;
  return (
    <FlatList
      data={ordered}
      keyExtractor={({ feed_id }) => feed_id}
      pointerEvents={isLocked ? 'none' : 'auto'}
      keyboardShouldPersistTaps="handled"
      style={styles.list}
      contentContainerStyle={styles.feeds}
      renderItem={({ item: { feed_id, display_name, icon_image_url } }) => (
        <CommunityRow
          feedId={feed_id}
          name={display_name}
          iconImage={icon_image_url}
          isSelected={isSelected(feed_id)}
          isDisabled={selectedId !== undefined && !isSelected(feed_id)}
          onPress={onSelect}
        />
      )}
      ListFooterComponent={isLoadingError ? <PageLoadErrorState retry={refetch} /> : null}
    />
  );
}

/** On a bad line people needn't wait for the end. */
const LONGEST_HOLD = 15 * SECOND_MILLIS;

function useHold(isSending: boolean): boolean {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    if (!isSending) return undefined;
    const timer = setTimeout(() => setIsOver(true), LONGEST_HOLD);
    return () => {
      clearTimeout(timer);
      setIsOver(false);
    };
  }, [isSending]);
  return isSending && !isOver;
}

function usePosting(composer: string, feedId = '') {
  const navigation = useNavigation();
  const { displayToast } = useToast();
  const { log } = useShareEvents();
  const { communityActionableEvents } = useCommunityContext();
  const { setConfirmProfileModalVisible } = useConfirmProfileModalContext();

  function finish(activityId: string) {
    if (navigation.isFocused()) navigation.goBack();
    const view = () => {
      log('Click', { button_name: 'View post', channelId: feedId, threadId: activityId });
      void navigationService.dispatchWithAction(StackActions.push('ReactionList', { feedId, activityId }));
    };
    displayToast({ message: `Shared to ${feedId}`, action: { label: 'View post', onPress: view } });
  }
  const { mutate } = useSendActivity({ feedId, composer, customOnSuccess: finish, shouldNavigateBack: false });

  function sendPost(content: string) {
    Keyboard.dismiss();
    if (!content) {
      displayToast(`Failed to post to ${feedId} community`);
      return;
    }
    logEvent('Community-MessageInput-Send', { channelId: feedId, isEdit: false });
    mutate({ message: content });
  }

  function post(content: string) {
    log('Click', { button_name: 'Post', channelId: feedId, content });
    Keyboard.dismiss();
    if (communityActionableEvents.hasConfirmedCommunityProfile) sendPost(content);
    else setConfirmProfileModalVisible(true);
  }
  return { post, sendPost };
}

/** What moves with the keyboard glides. */
function useKeyboardAnimation(): void {
  useEffect(() => {
    const events = ['keyboardDidShow', 'keyboardDidHide'] as const;
    const listeners = events.map((event) => Keyboard.addListener(event, () => animateNextLayout()));
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 16, borderBottomWidth: 1, borderBottomColor: COLORS.BLACK_12 },
  // As wide as the control at the right.
  title: { paddingLeft: 24 },
  list: { flex: 1 },
  feeds: { padding: 16, gap: 8 },
});
