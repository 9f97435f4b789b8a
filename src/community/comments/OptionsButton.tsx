import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { useToast } from '#/design/toast/toastContext';

import { commentOn } from '../composer/composers';
import type { CommunityFeed } from '../feeds/feeds';
import { useMessageInput, useMessageInputText } from '../messageInput';
import { MessageMenu } from '../MessageMenu';
import { shownName } from '../shownName';
import { useDeleteReaction, type CommunityComment } from './comments';

interface Props {
  feed?: CommunityFeed;
  comment: CommunityComment;
  activityId: string;
}

/** The menu of a comment. */
export function OptionsButton({ feed, comment: { id, userId, user, data }, activityId }: Props) {
  const { setMessageInputVisible } = useMessageInput();
  const { setEditing } = useMessageInputText(commentOn(activityId));
  const { displayToast } = useToast();
  const { mutateAsync: deleteReaction } = useDeleteReaction({ feedId: feed?.feed_id ?? '', activityId });
  const eventData = { threadId: activityId, channelId: feed?.feed_id, channelName: feed?.display_name, messageId: id };

  function edit() {
    setEditing({ id, text: data.text });
    setMessageInputVisible(true);
  }

  function remove() {
    deleteReaction({ reactionId: id }).catch((error) => {
      trackError(error, undefined, { reportToAmplitude: false });
      displayToast("Your comment couldn't be deleted. Please try again.");
    });
  }

  return (
    <MessageMenu
      message={`${shownName(user.name)}'s comment`}
      text={data.text}
      authorId={userId}
      logAction={(action) => logEvent(`Community-Post-${action}`, eventData)}
      onEdit={edit}
      onDelete={remove}
    />
  );
}
