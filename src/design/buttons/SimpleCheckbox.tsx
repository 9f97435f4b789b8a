import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

import { hapticService } from '../hapticService';
import { MaterialCommunityIcon } from '../icons/fonts';
import { useAppTheme } from '../theme';
import { COLORS } from '../tokens/colors';

interface Props {
  /** What is chosen: the box stands beside its text. */
  accessibilityLabel: string;
  selected?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function SimpleCheckbox({ selected, onPress, style, testID, accessibilityLabel }: Props) {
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
}
