import { StyleSheet, TouchableOpacity, View, type StyleProp, type TextStyle } from 'react-native';

import { MaterialCommunityIcon, type MaterialCommunityIconName } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { BodyLarge, TitleMedium } from '#/design/typography';

interface Props {
  title: string;
  /** Stands in for a value that is absent or blank. */
  noValueText: string;
  icon: MaterialCommunityIconName;
  value?: string | null;
  /** Colours the icon also without a value. */
  activeIcon?: boolean;
  texStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
}

/** Something that the user has said about a medication, and the way to change it. */
export function EditableField({ title, noValueText, icon, value, activeIcon = false, disabled = false, ...row }: Props) {
  const { colors } = useAppTheme();
  const hasValue = Boolean(value?.trim());
  return (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={disabled}
      onPress={row.onPress}
      style={[styles.row, { borderBottomColor: colors.borderColorOnSurface }]}
      testID={row.testID ?? `EditableField-${title}`}
    >
      <MaterialCommunityIcon name={icon} size={24} color={hasValue || activeIcon ? colors.primary : colors.disabled} />
      <View style={styles.texts}>
        <TitleMedium>{title}</TitleMedium>
        <BodyLarge emphasis="medium" style={row.texStyle}>
          {hasValue ? value : noValueText}
        </BodyLarge>
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, paddingVertical: 15, borderBottomWidth: 1 },
  texts: { flex: 1, gap: 10 },
});
