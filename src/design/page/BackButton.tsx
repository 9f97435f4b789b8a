/*
 * Draws an icon button that leaves the action to its caller. The icon also decides the spoken
 * label: `close` is announced as "Close", any other icon as "Back".
 */
import { StyleSheet, TouchableOpacity, type StyleProp, type ViewStyle } from 'react-native';

import { MaterialCommunityIcon, type MaterialCommunityIconName } from '../icons/fonts';
import { COLORS } from '../tokens/colors';

/**
 * The icon's size, and by default the height the button takes up: padding of 16 and margins of -16
 * cancel out above and below, 24 + 32 - 32 = 24.
 */
export const BACK_BUTTON_HEIGHT = 24;

interface Props {
  onPress?: () => void;
  backIcon?: MaterialCommunityIconName;
  tintColor?: string;
  style?: StyleProp<ViewStyle>;
}

export function BackButton({ onPress, backIcon = 'arrow-left', tintColor = COLORS.BLACK_60, style }: Props) {
  return (
    <TouchableOpacity
      testID="BackButton"
      accessibilityRole="button"
      accessibilityLabel={backIcon === 'close' ? 'Close' : 'Back'}
      hitSlop={12}
      onPress={onPress}
      style={[styles.button, style]}
    >
      <MaterialCommunityIcon name={backIcon} size={BACK_BUTTON_HEIGHT} color={tintColor} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  // The margins take the padding back: a larger touch area, the icon in its place.
  button: { margin: -16, marginLeft: -24, padding: 16 },
});
