import { StyleSheet, View } from 'react-native';

import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { LabelSmall } from '#/design/typography';
import type { PatientStatus } from '#/user/userProfile';

const STATUSES: Record<PatientStatus, { text: string; backgroundColor: string; isDark?: boolean }> = {
  'waiting-for-diagnosis': { text: 'Waiting for diagnosis', backgroundColor: COLORS.WAITING_FOR_DIAGNOSIS },
  'just-diagnosed': { text: 'Just diagnosed', backgroundColor: COLORS.JUST_DIAGNOSED },
  'in-treatment': { text: 'In treatment', backgroundColor: COLORS.IN_TREATMENT },
  'in-remission': { text: 'No evidence of disease', backgroundColor: COLORS.IN_REMISSION, isDark: true },
};

/** Where the person stands in their care; an empty pill for those who haven't told. */
export function PatientStatusChip({ patientStatus }: { patientStatus?: PatientStatus }) {
  const { colors } = useAppTheme();
  const status = patientStatus && STATUSES[patientStatus];
  return (
    <View testID="Profile-PatientStatusChip" style={[styles.chip, { backgroundColor: status?.backgroundColor }]}>
      <LabelSmall style={{ color: status?.isDark ? colors.textOnPrimary : colors.text }}>{status?.text}</LabelSmall>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { alignSelf: 'flex-start', paddingHorizontal: 12, paddingVertical: 4, borderRadius: 16 },
});
