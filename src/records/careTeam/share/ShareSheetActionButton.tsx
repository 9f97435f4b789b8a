import { TouchableOpacity, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { Caption } from '#/design/typography';

import { shareSheetStyles } from './shareSheetStyles';

interface Props {
  icon: string;
  label: string;
  onPress: () => void;
}

export function ShareSheetActionButton({ icon, label, onPress }: Props) {
  const { colors } = useAppTheme();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      testID={`ShareSheet-${label.replace(' ', '')}`}
      onPress={onPress}
      style={shareSheetStyles.item}
    >
      <View style={[shareSheetStyles.circle, { borderWidth: 1, borderColor: colors.borderColorOnSurface }]}>
        <MaterialCommunityIcon name={icon} size={28} color={colors.icon} />
      </View>
      <Caption style={shareSheetStyles.label}>{label}</Caption>
    </TouchableOpacity>
  );
}
