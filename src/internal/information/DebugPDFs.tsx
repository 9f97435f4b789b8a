import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { PressableText } from '#/design/buttons/PressableText';
import { buildSettings } from '#/platform/buildSettings';

import { InternalPage } from '../InternalPage';

/** Route "DebugPDFs". */
export function DebugPDFs() {
  const { navigate } = useNavigation();
  return (
    <InternalPage testID="DebugPDFs" navBarTitle="PDF pages">
      <View style={styles.links}>
        <PressableText
          testID="SamplePdf"
          onPress={() => navigate('PDFViewer', { pdfUri: buildSettings.RN_SAMPLE_PDF_URL })}
        >
          PDF Example Page
        </PressableText>
        <PressableText
          testID="CarePlanPdf"
          textStyle={styles.text}
          onPress={() => navigate('SurvivorshipCarePlanPdfViewer')}
        >
          {'Survivorship Care Plan PDF Viewer\n(plan must exist for user)'}
        </PressableText>
      </View>
    </InternalPage>
  );
}

const styles = StyleSheet.create({
  links: { alignItems: 'center', gap: 40 },
  text: { textAlign: 'center' },
});
