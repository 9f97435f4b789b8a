import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { StaticAskZorvane } from '#/content/home/StaticAskZorvane';
import { StandardPage } from '#/design/page/StandardPage';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge, TitleMedium, TitleSmall } from '#/design/typography';
import { buildSettings } from '#/platform/buildSettings';

const ANALYTICS = { featureName: 'MedicalRecordHelpRequestSent', componentName: 'Result', trackVisibility: true };

const WANTED = [
  'Oncology Consult & Follow Up Notes',
  'Procedures / Operative Reports',
  'Pathology Reports',
  'Genomic & Genetic Results',
  'Radiology Reports',
];

/** For those who send us their records themselves. */
export function MedicalRecordHelpRequestSent() {
  const address = <BodyLarge style={styles.bold}>{buildSettings.RN_CLINICAL_OPERATIONS_EMAIL}</BodyLarge>;
  return (
    <StandardPage
      testID="MedicalRecordHelpRequestSent"
      standardBackBehavior
      analyticsInfo={ANALYTICS}
      contentContainerStyle={styles.page}
    >
      <View accessible accessibilityRole="header">
        <TitleMedium>Send a copy of your medical records to Zorvane</TitleMedium>
      </View>
      <BodyLarge>
        <BodyLarge style={styles.bold}>Please note:</BodyLarge> we sent a copy of these instructions to your email. To provide us
        a digital copy of your records simply reply to that email.
      </BodyLarge>
      <BodyLarge>
        Enclose the medical records from the first encounter of oncology care to the present, these include things such as:
      </BodyLarge>
      <View>
        {WANTED.map((kind) => (
          <BodyLarge key={kind}>{`✓ ${kind}`}</BodyLarge>
        ))}
      </View>
      <TitleSmall emphasis="high">If you have a digital copy (PDF)</TitleSmall>
      <BodyLarge>Please send everything you have from the list above to {address}</BodyLarge>
      <TitleSmall emphasis="high">If you have a paper copy</TitleSmall>
      <BodyLarge>
        Please take a picture or scan everything you have from the list above and send it to {address}
      </BodyLarge>
      <BodyLarge>
        Once receiving a copy of your medical records, we will notify you by email with more details on an estimate and possible
        additional questions.
      </BodyLarge>
      <LinearGradient colors={[COLORS.BLACK_12, 'transparent']} style={styles.shadow} />
      <StaticAskZorvane isFirst />
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16 },
  bold: { fontWeight: '600' },
  shadow: { height: 8, marginHorizontal: -16 },
});
