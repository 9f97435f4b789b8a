import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { ShortTitle } from '#/design/typography';

import { FeedIcon } from '../feeds/FeedIcon';
import { useShareEvents } from './useShareEvents';

interface Props {
  feedId: string;
  name: string;
  iconImage?: string;
  isSelected: boolean;
  isDisabled: boolean;
  /** Told the feed's id, or nothing when it is no longer selected. */
  onPress: (feedId?: string) => void;
}

/** A feed that the draft can be posted to. */
export function CommunityRow({ feedId, name, iconImage, isSelected, isDisabled, onPress }: Props) {
  const { colors } = useAppTheme();
  const { log } = useShareEvents();

  function press() {
    log('Click', { channelId: feedId, action: isSelected ? 'Deselect' : 'Select' });
    onPress(isSelected ? undefined : feedId);
  }

  return (
    <TouchableOpacity
      testID={`CommunityRow-${feedId}`}
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      accessibilityLabel={name}
      disabled={isDisabled}
      onPress={press}
      style={[styles.row, isDisabled && styles.disabled]}
    >
      <FeedIcon address={iconImage} size={40} borderRadius={4} />
      <View style={styles.name}>
        <ShortTitle numberOfLines={2}>{name}</ShortTitle>
      </View>
      <MaterialCommunityIcon
        name={isSelected ? 'checkbox-marked' : 'checkbox-blank-outline'}
        size={24}
        color={isSelected ? colors.primary : colors.checkboxBorder}
        style={styles.mark}
      />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 48 },
  disabled: { opacity: 0.4 },
  name: { flex: 1 },
  mark: { marginHorizontal: 6 },
});
