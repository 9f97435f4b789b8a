import { StyleSheet, TouchableOpacity } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';

import { Label } from '../text/communityText';

/** Opens the composer for a new post. */
export function ActivityPrompt({ onPress }: { onPress: () => void }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <TouchableOpacity
      testID="ActivityPrompt"
      accessibilityRole="button"
      hitSlop={{ top: 24, bottom: 16, left: 16, right: 16 }}
      onPress={onPress}
      style={[styles.pill, { bottom: 32 + bottom }]}
    >
      <MaterialCommunityIcon name="pencil" size={18} color={COLORS.WHITE} />
      <Label style={styles.words}>Start a conversation</Label>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    left: 16,
    right: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 12,
    borderRadius: 100,
    backgroundColor: COLORS.ZRV_DARK_BLUE,
    elevation: 6,
  },
  words: { color: COLORS.WHITE },
});
