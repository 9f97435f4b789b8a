/*
 * Asks people to approve their public profile before a waiting text goes out. The composer's page
 * raises the question in a shared context, and the modal opens on the page whose route key it
 * carries. Agreeing stores the confirmation with the backend first and then hands the text to the
 * page's own `handleSendMessage`. The other button closes the question and, unless the flow is
 * simplified, leads to the profile page with a note of where the person was writing. The text
 * itself stays in its composer throughout.
 */
import { useFocusEffect, useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { useIsMutating } from '@tanstack/react-query';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { logEvent } from '#/analytics/events';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { useWatched } from '#/base/watched';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { WrappingTextButton } from '#/design/buttons/WrappingTextButton';
import { ActivityIndicator } from '#/design/kit';
import { Cover } from '#/design/modal/Cover';
import { useAppTheme } from '#/design/theme';
import { BodyMedium } from '#/design/typography';
import { useUserProfile } from '#/user/useUserProfile';

import { AnimatedSlideIn } from '../AnimatedSlideIn';
import Avatar from '../Avatar';
import { useCommunityContext, useSetCommunityActionableEvent } from '../communityContext';
import { useConfirmProfileModalContext } from '../confirmProfileModal';
import { useMessageInputText } from '../messageInput';
import { nameForOthers } from '../ownAuthor';
import type { PendingStreamAction } from '../pendingStreamAction';
import type { CommunityActivity } from '../posts/activities';
import { Title4 } from '../text/communityText';

interface Props {
  /** Where the text stands that waits. */
  composer: string;
  /** Where the waiting post or comment goes. */
  feedId: string;
  /** What is commented on. */
  activity?: CommunityActivity;
  /**
   * Also the prefix for the parts inside: `X` gives `X-name`, `X-agreeButton` and so on.
   */
  testID: string;
  subtitle?: string;
  agreeText?: string;
  actionText?: string;
  viewEvent?: string;
  /** Sends the text that stood there when the person agreed. */
  handleSendMessage: (message: string) => void;
  /**
   * Sending by the page itself; it is joined with the agreeing done here.
   */
  isLoading?: boolean;
  /** The second button only closes the question. */
  simplifiedFlow?: boolean;
}

const EXPLANATION =
  'This is how your profile looks to others when you post or comment in the community. You can update it before posting ' +
  "or anytime from your profile. Anything you share here is visible to others, so only post what you're comfortable sharing.";

/** Shows people how others will see them, before their first post or comment. Only the page in front asks. */
export function ConfirmProfileModal(props: Props) {
  const { viewEvent } = props;
  const { hasConfirmedCommunityProfile } = useCommunityContext().communityActionableEvents;
  const { key } = useRoute();
  // The question is shared by all pages below its provider, so each compares the route key and
  // ignores what was asked for another.
  const isAsked = useWatched(useConfirmProfileModalContext().question, (question) => question?.page === key);
  // A matching key isn't enough: the page may be covered by another one, or the flag may have been
  // set meanwhile.
  const isOpen = useIsFocused() && isAsked && !hasConfirmedCommunityProfile;

  useFocusEffect(() => {
    if (isOpen && viewEvent) logEvent(viewEvent);
  });

  const { handleAgree, isAgreeing, handleAction } = useAnswers(props);
  // Must stay below the hooks. The flag changes while this is mounted, and an earlier return would
  // change the number of hooks between renders.
  if (hasConfirmedCommunityProfile) return null;
  return (
    <Cover isOpen={isOpen}>
      {isOpen ? <View style={styles.backdrop} /> : null}
      <AnimatedSlideIn show={isOpen} testID={props.testID}>
        <Question {...props} isLoading={props.isLoading || isAgreeing} onAgree={handleAgree} onAction={handleAction} />
      </AnimatedSlideIn>
    </Cover>
  );
}

function useAnswers({ composer, feedId, activity, handleSendMessage, simplifiedFlow = false }: Props) {
  const { navigate, isFocused } = useNavigation();
  const { shown } = useMessageInputText(composer);
  const { communityActionableEvents } = useCommunityContext();
  const { setCommunityActionableEvent } = useSetCommunityActionableEvent();
  const { question, setConfirmProfileModalVisible } = useConfirmProfileModalContext();
  const logClick = (button_name: string) => logEvent('Community-ConfirmProfile-Click', { button_name });

  const { mutate: agree, isPending: isAgreeing } = useSyncMutation(async () => {
    logClick('looks_good');
    const asked = question.get();
    // Read before the wait below, so this is the text the person agreed to send, not what may
    // stand there afterwards.
    const message = shown.get().text.get();
    if (!communityActionableEvents.hasConfirmedCommunityProfile) {
      // A rejection leaves the function here: the question isn't closed by this run and nothing is
      // sent. The alert that asks to try again comes from the hook.
      await setCommunityActionableEvent('hasConfirmedCommunityProfile');
    }
    // Whoever has thought better of it meanwhile finds the text where it was.
    if (question.get() !== asked || !isFocused()) return;
    // Reached only if the very same question still stands and the page is in front. After a cancel
    // during the wait the flag is stored all the same, but the text is not sent.
    setConfirmProfileModalVisible(false);
    handleSendMessage(message);
  });

  function handleAction() {
    logClick(simplifiedFlow ? 'cancel' : 'edit_my_profile');
    setConfirmProfileModalVisible(false);
    // In the simplified flow the button reads "Cancel" by default and leads nowhere.
    if (simplifiedFlow) return;
    // For a new post there is no activity, so only `feedId` is filled; for a comment the
    // activity's id and its author's id go along.
    const pendingStreamAction: PendingStreamAction = { feedId, activityId: activity?.id, activityAuthorId: activity?.actor.id };
    navigate('PersonalInfoSummary', { pendingStreamAction });
  }
  // The wrapper keeps whatever a button passes to its handler from reaching the mutation as its
  // variables.
  return { handleAgree: () => agree(), isAgreeing, handleAction };
}

function Question(props: Props & { onAgree: () => void; onAction: () => void }) {
  const { testID, simplifiedFlow = false } = props;
  // A new name shows before the server has it, and others would see the old one.
  const isProfileChanging = useIsMutating({ mutationKey: ['updateUser'] }) > 0;
  // Blocks agreeing only. The second button stays usable, so a slow request doesn't hold anybody
  // here.
  const isLoading = props.isLoading || isProfileChanging;
  const profile = useUserProfile();
  const { colors } = useAppTheme();
  const { bottom } = useSafeAreaInsets();
  // The bottom inset is added to the spacing: with an inset of 34 the padding is 74.
  return (
    <ScrollView bounces={false} contentContainerStyle={[styles.column, { paddingBottom: 40 + bottom }]}>
      <Avatar user={profile} size={100} />
      <Title4 testID={`${testID}-name`}>{nameForOthers(profile)}</Title4>
      <BodyMedium testID={`${testID}-subtitle`} emphasis="high" style={styles.text}>
        {props.subtitle ?? EXPLANATION}
      </BodyMedium>
      {isLoading ? <ActivityIndicator size="large" color={colors.primary} /> : null}
      <PrimaryButton fullWidth testID={`${testID}-agreeButton`} disabled={isLoading} onPress={props.onAgree}>
        {props.agreeText ?? 'Looks good!'}
      </PrimaryButton>
      <WrappingTextButton testID={`${testID}-actionButton`} onPress={props.onAction}>
        {props.actionText ?? (simplifiedFlow ? 'Cancel' : 'Edit my profile')}
      </WrappingTextButton>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  column: { alignItems: 'center', gap: 24, paddingHorizontal: 24, paddingTop: 32 },
  text: { textAlign: 'center' },
});
