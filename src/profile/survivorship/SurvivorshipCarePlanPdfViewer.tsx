import { StyleSheet, View } from 'react-native';

import { apiClient } from '#/base/api/apiClient';
import { useQuery } from '#/base/queries/useQuery';
import { Button } from '#/design/buttons/Button';
import { LoadingPage } from '#/design/feedback/LoadingPage';
import { FONT_MULTIPLIER } from '#/design/kit';
import { StandardPage } from '#/design/page/StandardPage';
import { COLORS } from '#/design/tokens/colors';
import { LegacyBodyText } from '#/design/typography';

import { LegacyBase64PdfViewer, type LegacyBase64PdfData } from './LegacyBase64PdfViewer';

const PATH = '/survivorship-care-plan/pdfMobile';
const TEST_ID = 'SurvivorshipCarePlanPdfViewer';

/** The care plan as a document. */
export function SurvivorshipCarePlanPdfViewer() {
  // The server takes long to write it: nobody but the person asks for it again.
  const { data, isFetching, refetch } = useQuery(['legacyPdf', PATH], fetchCarePlan, {
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
  if (data) return <LegacyBase64PdfViewer data={data} testID={TEST_ID} />;
  if (isFetching) return <LoadingPage testID={TEST_ID} />;
  return (
    <StandardPage testID={TEST_ID} standardBackBehavior disableScroll>
      <LoadingFailed retry={() => void refetch()} />
    </StandardPage>
  );
}

const LoadingFailed = createErrorComponent('Error loading plan. Please try again.');

/** Gives what stands in for a page's whole content when that couldn't be had. */
export function createErrorComponent(message: string) {
  return function ErrorComponent({ retry }: { retry: () => void }) {
    return (
      <View style={styles.panel}>
        <LegacyBodyText style={styles.message}>{message}</LegacyBodyText>
        <Button
          mode="contained"
          maxFontSizeMultiplier={FONT_MULTIPLIER}
          style={styles.button}
          onPress={retry}
          testID="ErrorComponentRetryButton"
        >
          Try Again
        </Button>
      </View>
    );
  };
}

async function fetchCarePlan(): Promise<LegacyBase64PdfData> {
  const { data: pdfUri } = await apiClient.get<unknown>(PATH, { isRepeatable: false });
  if (typeof pdfUri !== 'string' || !pdfUri) throw new Error('The answer holds no care plan.');
  return { pdfUri, fileNamePrefix: 'SurvivorshipCarePlan' };
}

const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, backgroundColor: COLORS.WHITE },
  message: { fontSize: 18, textAlign: 'center', color: COLORS.DARK_RED },
  button: { borderRadius: 38 },
});
