import { useNavigation, useNavigationState } from '@react-navigation/native';

import { logEvent } from '#/analytics/events';
import { useSendCommentReaction } from '#/community/comments/comments';
import { useSetCommunityActionableEvent } from '#/community/communityContext';
import { commentOn, newPostIn } from '#/community/composer/composers';
import { useMessageInputText } from '#/community/messageInput';
import type { PendingStreamAction } from '#/community/pendingStreamAction';
import { useSendActivity } from '#/community/posts/activities';
import { record, text } from '#/content/elements/fields';
import { usePageSave } from '#/design/page/usePageSave';
import { useAppRoute } from '#/navigation/useAppRoute';

function stay() {}

/** Pages of the community from which people come to see how others will see them. */
const COMMUNITY_PAGES: readonly unknown[] = ['FullScreenActivityInput', 'ActivityList', 'ReactionList'];

/**
 * The ways off the page. For those who came from the community, leaving it confirms how others see them, and sends the
 * post or the comment that has waited for that.
 */
export function useLeavePersonalInfo(saveAll: () => Promise<boolean>) {
  const { goBack } = useNavigation();
  const { key } = useAppRoute();
  const pageBelow = useNavigationState(({ routes }) => routes[routes.findIndex((route) => route.key === key) - 1]?.name);
  const isForCommunity = COMMUNITY_PAGES.includes(pageBelow);
  const { setCommunityActionableEvent } = useSetCommunityActionableEvent();
  const sendPending = useSendPending();

  function sendAndGoBack() {
    sendPending();
    goBack();
  }

  /** Gives what comes next. Each failure has been told where it happened. */
  async function confirmProfile(otherwise: () => void): Promise<() => void> {
    // What is sent appears under the name. One that couldn't be saved is still in its field.
    if (!(await saveAll())) return stay;
    return setCommunityActionableEvent('hasConfirmedCommunityProfile').then(
      () => sendAndGoBack,
      () => otherwise,
    );
  }

  const { isSaving, saveAndGoOn } = usePageSave();
  const confirmAndGoOn = (otherwise: () => void) =>
    void saveAndGoOn(
      () => confirmProfile(otherwise),
      (goOn) => goOn(),
    );

  function leave() {
    // On a bad connection the answer takes long: the second press leaves at once.
    if (!isForCommunity || isSaving) goBack();
    else confirmAndGoOn(goBack);
  }

  return {
    isForCommunity,
    isLeaving: isSaving,
    leave,
    finish: () => confirmAndGoOn(stay),
  };
}

const readPending = record<PendingStreamAction>({ feedId: text, activityId: text, activityAuthorId: text });

/** Sends the post or comment that waited for a name. The sending goes on when the page has closed. */
function useSendPending() {
  const { feedId = '', activityId = '', activityAuthorId } = readPending(useAppRoute().params.pendingStreamAction) ?? {};
  const { shown } = useMessageInputText(activityId ? commentOn(activityId) : newPostIn(feedId));
  const { mutate: sendActivity } = useSendActivity({ feedId });
  const { mutate: sendComment } = useSendCommentReaction({ feedId, activityId });

  return function sendPending(): void {
    const message = shown.get().text.get();
    if (!feedId || !message.trim()) return;
    if (activityId && activityAuthorId) {
      logEvent('Community-MessageInput-Send', { channelId: feedId, threadId: activityId, isEdit: false });
      sendComment({ message, activityAuthorId });
    } else {
      logEvent('Community-MessageInput-Send', { channelId: feedId, isEdit: false });
      sendActivity({ message });
    }
  };
}
