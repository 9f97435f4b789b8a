import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { MedicalRecordPlusIcon } from '#/design/icons/MedicalRecordPlusIcon';
import { RightArrowIcon } from '#/design/icons/RightArrowIcon';
import { BodyLarge, TitleMedium } from '#/design/typography';

import { useNavigateAdditionalRecordRequest } from './useNavigateAdditionalRecordRequest';

export function ConnectAdditionalRecordsButton() {
  const openRequest = useNavigateAdditionalRecordRequest();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      testID="ConnectAdditionalRecordsButton"
      onPress={openRequest}
      style={styles.row}
    >
      <MedicalRecordPlusIcon />
      <View style={styles.texts}>
        <TitleMedium>Connect additional records</TitleMedium>
        <BodyLarge emphasis="medium">Request your medical records from other institutions and providers</BodyLarge>
      </View>
      <RightArrowIcon />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, width: '100%', paddingVertical: 16 },
  texts: { flex: 1, gap: 4 },
});
