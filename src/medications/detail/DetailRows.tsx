import { useNavigation } from '@react-navigation/native';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { MaterialCommunityIcon, type MaterialCommunityIconName } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { BodyLarge, TitleMedium } from '#/design/typography';

import type { CatalogueMedication, UserMedication } from '../userMedication';

interface EditableFieldProps {
  title: string;
  noValueText: string;
  icon: MaterialCommunityIconName;
  value: string | null;
  onPress: () => void;
}

/** Any text counts as a value, blanks included. */
export function EditableField({ title, noValueText, icon, value, onPress }: EditableFieldProps) {
  const { colors } = useAppTheme();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      onPress={onPress}
      style={[styles.field, { borderBottomColor: colors.borderColorOnSurface }]}
      testID={`DetailField-${title}`}
    >
      <MaterialCommunityIcon name={icon} size={24} color={value ? colors.icon : colors.disabled} />
      <View style={styles.texts}>
        <TitleMedium disabled={!value}>{title}</TitleMedium>
        <BodyLarge disabled={!value}>{value || noValueText}</BodyLarge>
      </View>
    </TouchableOpacity>
  );
}

interface DrugInfoRowProps {
  label: string;
  subtitle?: string;
  isAdding: boolean;
  /** What to read about. */
  target: { userMedication: UserMedication } | { medication: CatalogueMedication };
}

export function DrugInfoRow({ label, subtitle, isAdding, target }: DrugInfoRowProps) {
  const { colors } = useAppTheme();
  const { navigate } = useNavigation();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      onPress={() => navigate(isAdding ? 'AddMedicationInfo' : 'MedicationInfo', target)}
      style={[styles.drugInfo, { borderColor: colors.borderColorOnSurface, paddingVertical: subtitle ? 10 : 20 }]}
      testID={`DrugInfoRow-${label}`}
    >
      <View style={styles.texts}>
        <TitleMedium emphasis="primary">{label}</TitleMedium>
        {subtitle ? <BodyLarge disabled>{subtitle}</BodyLarge> : null}
      </View>
      <MaterialCommunityIcon name="chevron-right" size={24} color={colors.icon} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', gap: 16, marginTop: 30, paddingBottom: 15, borderBottomWidth: 1 },
  texts: { flex: 1, gap: 10 },
  drugInfo: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 20,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 5,
  },
});
