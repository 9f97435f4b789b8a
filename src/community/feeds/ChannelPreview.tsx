import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { BodyMedium, Caption, ShortTitle } from '#/design/typography';

import { FeedIcon } from './FeedIcon';
import type { CommunityFeed } from './feeds';

/** A feed in the list of the community tab. */
export function ChannelPreview({ feed, onSelect }: { feed: CommunityFeed; onSelect: () => void }) {
  return (
    <TouchableOpacity testID="channel-preview-button" accessibilityRole="button" onPress={onSelect} style={styles.row}>
      <View style={styles.icon}>
        <FeedIcon address={feed.icon_image_url} size={48} />
      </View>
      <View style={styles.texts}>
        <ShortTitle>{feed.display_name}</ShortTitle>
        <BodyMedium emphasis="high">{feed.description}</BodyMedium>
        {feed.justifier ? <Caption emphasis="medium">{feed.justifier}</Caption> : null}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 16 },
  icon: { marginTop: 4 },
  texts: { flex: 1, gap: 4 },
});
