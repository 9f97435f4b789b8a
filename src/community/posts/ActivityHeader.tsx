import type { StyleProp, ViewStyle } from 'react-native';

import { AuthorRow } from '../AuthorRow';
import { DateText } from '../DateText';
import type { CommunityFeed } from '../feeds/feeds';
import type { CommunityActivity } from './activities';
import { OptionsButton } from './OptionsButton';

interface Props {
  feed: CommunityFeed;
  activity: CommunityActivity;
  showFeedName?: boolean;
  containerStyles?: StyleProp<ViewStyle>;
  /** Called once the person has deleted the post. */
  onDeleted?: () => void;
}

/** Who wrote a post, when, and what can be done with it. */
export function ActivityHeader({ feed, activity, showFeedName = false, containerStyles, onDeleted }: Props) {
  const menu = <OptionsButton feed={feed} activity={activity} onDeleted={onDeleted} />;
  return (
    <AuthorRow author={activity.actor} menu={menu} style={containerStyles}>
      <DateText date={activity.time} includeFeedName={showFeedName ? feed.display_name : undefined} />
    </AuthorRow>
  );
}
