import { StyleSheet, TouchableOpacity, type StyleProp, type ViewStyle } from 'react-native';

import { MaterialCommunityIcon } from '../icons/fonts';
import { BACK_BUTTON_HEIGHT } from '../page/BackButton';
import { COLORS } from '../tokens/colors';
import { SPACING } from '../tokens/spacing';

interface Props {
  /** Glyph of the main icon font. */
  backIcon?: string;
  tintColor?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  onPress?: () => void;
}

export function CancelButton({
  backIcon = 'close',
  tintColor = COLORS.BLACK_60,
  disabled = false,
  style,
  testID = 'CancelButton',
  onPress,
}: Props) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel="Close"
      disabled={disabled}
      hitSlop={12}
      testID={testID}
      onPress={onPress}
      style={[styles.button, style]}
    >
      <MaterialCommunityIcon name={backIcon} size={BACK_BUTTON_HEIGHT} color={tintColor} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  // The padding widens the touch area, the margin keeps the icon where it would stand without it.
  button: { padding: SPACING.SMALL, margin: -SPACING.SMALL },
});
