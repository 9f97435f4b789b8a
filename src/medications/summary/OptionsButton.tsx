/*
 * Draws an icon button with a label for screen readers and passes its remaining props to the
 * touchable.
 */
import { TouchableOpacity } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';

interface Props {
  /** Where there are several, whose options they are. */
  accessibilityLabel?: string;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
}

/** Three dots that open a menu. */
export function OptionsButton({ accessibilityLabel = 'Options', testID = 'MedicationOptionsMenuButton', ...button }: Props) {
  const { colors } = useAppTheme();
  // The icon measures 24, and the hitSlop of 12 on each side makes the touch area 24 + 2 × 12 = 48
  // across.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      hitSlop={12}
      testID={testID}
      {...button}
    >
      <MaterialCommunityIcon name="dots-vertical" size={24} color={colors.icon} />
    </TouchableOpacity>
  );
}
