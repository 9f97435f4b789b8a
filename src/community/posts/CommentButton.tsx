import { StyleSheet, TouchableOpacity } from 'react-native';

import { MaterialIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';

import { Tab } from '../text/communityText';

export function CommentButton({ testID, onPress }: { testID?: string; onPress: () => void }) {
  return (
    <TouchableOpacity testID={testID} accessibilityRole="button" hitSlop={12} onPress={onPress} style={styles.row}>
      <MaterialIcon name="chat-bubble-outline" size={22} color={COLORS.BLACK_60} style={styles.icon} />
      <Tab emphasis="medium">Comment</Tab>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { transform: [{ scaleX: -1 }] },
});
