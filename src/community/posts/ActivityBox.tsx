import { StyleSheet, TouchableOpacity } from 'react-native';

import type { CommunityFeed } from '../feeds/feeds';
import { ClippedMarkdownText } from '../text/ClippedMarkdownText';
import { UrlPreview } from '../UrlPreview';
import type { CommunityActivity } from './activities';
import { ActivityFooter } from './ActivityFooter';
import { ActivityHeader } from './ActivityHeader';
import type { ActivitySource } from './CommentCounter';

interface Props {
  activity: CommunityActivity;
  feed: CommunityFeed;
  onSelect: (activity: CommunityActivity) => void;
  source: ActivitySource;
}

/**
 * A post in the list of its feed. All of it can be pressed, but it is no button to screen readers: those would pass over
 * what lies inside. They reach the post's page by the button for comments.
 */
export function ActivityBox({ activity, feed, onSelect, source }: Props) {
  const [preview] = activity.attachments ?? [];
  return (
    <TouchableOpacity
      testID="ActivityBox"
      accessible={false}
      focusable={false}
      activeOpacity={0.6}
      onPress={() => onSelect(activity)}
      style={styles.card}
    >
      <ActivityHeader activity={activity} feed={feed} />
      <ClippedMarkdownText message={activity.collectionItem.text} />
      {preview ? <UrlPreview attachment={preview} /> : null}
      <ActivityFooter activity={activity} feed={feed} source={source} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({ card: { padding: 16, gap: 12 } });
