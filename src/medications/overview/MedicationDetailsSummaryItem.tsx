import { useNavigation } from '@react-navigation/native';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium, TitleMedium } from '#/design/typography';

import { getDurationSummaryValue } from '../getDurationSummaryValue';
import type { UserMedication, UserTreatment } from '../userMedication';

interface Props {
  /** One of the two. */
  userMedication?: UserMedication;
  userTreatment?: UserTreatment;
}

/** Opens the summary of a medication or a regimen, to be changed there. */
export function MedicationDetailsSummaryItem({ userMedication, userTreatment }: Props) {
  const { navigate } = useNavigation();
  const record = userMedication ?? userTreatment;
  if (!record) return null;
  const name = userMedication?.name ?? userTreatment?.title;

  function open() {
    logAnalyticsEvent('Click', {
      feature_name: 'MedicationDetails',
      component_name: 'Summary',
      button_name: userMedication ? 'medication' : 'treatment',
      medication_name: name,
    });
    const params = { mode: 'edit', userMedication, userTreatment, source: 'medication-details-summary' };
    navigate(userMedication ? 'MedicationSummary' : 'TreatmentSummary', params);
  }

  return (
    <TouchableOpacity accessibilityRole="button" onPress={open} style={styles.row} testID={`MedicationDetails-${name}`}>
      <IconByKey iconKey={userMedication ? 'pill' : 'mixture_med'} color={COLORS.BLACK_60} />
      <View style={styles.texts}>
        <TitleMedium>{name}</TitleMedium>
        <BodyMedium>{getDurationSummaryValue(record.startDate, record.endDate, true)}</BodyMedium>
      </View>
      <IconByKey iconKey="chevron-right" color={COLORS.BLACK_60} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16 },
  texts: { flex: 1 },
});
