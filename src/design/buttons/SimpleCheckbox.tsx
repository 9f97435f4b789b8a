import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from 'react-native';

import { hapticService } from '#/design/hapticService';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';

type Props = {
  /** What is chosen: the box stands beside its text. */
  accessibilityLabel: string;
  selected?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export const SimpleCheckbox = ({ selected, onPress, style, testID, accessibilityLabel }: Props) => {
  const { colors } = useAppTheme();

  const press = () => {
    hapticService.light();
    onPress?.();
  };

  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={Boolean(selected)}
      accessibilityLabel={accessibilityLabel}
      hitSlop={12}
      testID={testID}
      onPress={press}
      style={style}
    >
      <MaterialCommunityIcon
        name={selected ? 'checkbox-marked' : 'checkbox-blank-outline'}
        size={24}
        color={selected ? colors.primary : COLORS.BLACK_60}
      />
    </Pressable>
  );
};
