import { StyleSheet, TouchableOpacity } from 'react-native';

import { MaterialIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';

import { shownName } from '../shownName';
import { Tab } from '../text/communityText';

interface Props {
  testID?: string;
  /** Who wrote what is commented on. */
  authorName?: string;
  onPress: () => void;
}

export function CommentButton({ testID, authorName, onPress }: Props) {
  return (
    <TouchableOpacity
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={`Comment on ${shownName(authorName)}'s post`}
      hitSlop={12}
      onPress={onPress}
      style={styles.row}
    >
      <MaterialIcon name="chat-bubble-outline" size={22} color={COLORS.BLACK_60} style={styles.icon} />
      <Tab emphasis="medium">Comment</Tab>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { transform: [{ scaleX: -1 }] },
});
