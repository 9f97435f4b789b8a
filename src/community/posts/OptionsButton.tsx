import { useNavigation } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { useToast } from '#/design/toast/toastContext';

import { newPostIn } from '../composer/composers';
import type { CommunityFeed } from '../feeds/feeds';
import { useMessageInputText } from '../messageInput';
import { MessageMenu } from '../MessageMenu';
import { shownName } from '../shownName';
import { useDeleteActivity, type CommunityActivity } from './activities';

interface Props {
  feed: CommunityFeed;
  activity: CommunityActivity;
  onDeleted?: () => void;
}

/** The menu of a post. */
export function OptionsButton({ feed: { feed_id: feedId, display_name }, activity, onDeleted }: Props) {
  const { id, actor, collectionItem } = activity;
  const { navigate } = useNavigation();
  const { setEditing } = useMessageInputText(newPostIn(feedId));
  const { displayToast } = useToast();
  const { mutateAsync: deleteActivity } = useDeleteActivity();

  function edit() {
    setEditing({ id, ...collectionItem });
    navigate('FullScreenActivityInput', { feedId });
  }

  function remove() {
    deleteActivity({ feedId, activityId: id }).then(onDeleted, (error) => {
      trackError(error, undefined, { reportToAmplitude: false });
      displayToast("Your post couldn't be deleted. Please try again.");
    });
  }

  return (
    <MessageMenu
      message={`${shownName(actor.name)}'s post`}
      text={collectionItem.text}
      authorId={actor.id}
      logAction={(action) => logEvent(`Community-PostList-${action}`, { threadId: id, channelId: feedId, channelName: display_name })}
      onEdit={edit}
      onDelete={remove}
    />
  );
}
