import { StyleSheet, TouchableOpacity } from 'react-native';

import type { CommunityFeed } from '../feeds/feeds';
import type { CommunityActivity } from '../posts/activities';
import { ActivityFooter } from '../posts/ActivityFooter';
import { CommunityMarkdown } from '../text/CommunityMarkdown';
import { UrlPreview } from '../UrlPreview';

interface Props {
  activity: CommunityActivity;
  feed: CommunityFeed;
  onSelect?: () => void;
}

/** A post in full. */
export function ReactionListHeader({ activity, feed, onSelect }: Props) {
  const [preview] = activity.attachments ?? [];
  return (
    <TouchableOpacity accessible={false} focusable={false} disabled={!onSelect} onPress={onSelect} style={styles.post}>
      <CommunityMarkdown text={activity.collectionItem.text} />
      {preview ? <UrlPreview attachment={preview} /> : null}
      <ActivityFooter activity={activity} feed={feed} source="reactionList" />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({ post: { padding: 16, gap: 12 } });
