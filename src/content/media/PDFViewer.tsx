import { StyleSheet, TouchableOpacity } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { useVisibilitySensorEvent } from '#/analytics/viewTracking/useVisibilitySensor';
import { ShareIcon } from '#/design/icons/ShareIcon';
import { ActivityIndicator } from '#/design/kit';
import { StandardPage } from '#/design/page/StandardPage';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { useAppRoute } from '#/navigation/useAppRoute';
import { PdfView } from '#/platform/pdfView';

import { openShareComponentBase64DataUri } from '../sharing';
import { ErrorView } from '../home/sectionFrame';
import { useFetchPDF } from './useFetchPDF';
import { useSharedFile } from './useSharedFile';

export interface PDFViewerParams {
  /** Must be readable without the backend's headers. */
  pdfUri?: string;
  pdfFileName?: string;
}

/** Route "PDFViewer". */
export function PDFViewer() {
  const { pdfUri, pdfFileName } = useAppRoute<PDFViewerParams>().params;
  const { data, isPending, isRefetching, refetch } = useFetchPDF(pdfUri);

  if (isPending || isRefetching) {
    return (
      <StandardPage testID="PDFViewer" standardBackBehavior disableScroll contentContainerStyle={styles.centred}>
        <ActivityIndicator size="large" color={COLORS.ZRV_ORANGE} accessibilityLabel="Loading" />
      </StandardPage>
    );
  }
  if (!data?.uri) {
    return (
      <StandardPage testID="PDFViewer" standardBackBehavior disableScroll contentContainerStyle={styles.centred}>
        <ErrorView errorMessage="Error loading PDF. Please try again." retry={refetch} />
      </StandardPage>
    );
  }
  return <Document dataUri={data.uri} pdfUri={pdfUri} filename={pdfFileName} />;
}

interface DocumentProps {
  dataUri: string;
  pdfUri?: string;
  filename?: string;
}

function Document({ dataUri, pdfUri, filename = 'ZRV-PDF' }: DocumentProps) {
  const eventData = { pdf_uri: pdfUri };
  const sharedFile = useSharedFile();
  useVisibilitySensorEvent('PDFViewer-PDF-View', eventData);

  async function share() {
    sharedFile.current = await openShareComponentBase64DataUri(
      { fileUri: dataUri, filename },
      'PDFViewer-Share-Success',
      'PDFViewer-Share-Cancel',
      'application/pdf',
      'pdf',
      share,
      eventData,
    );
  }

  function pressShare() {
    logAnalyticsEvent('PDFViewer-Share-Click', eventData);
    void share();
  }

  return (
    <StandardPage
      testID="PDFViewer"
      standardBackBehavior
      headerStyle={styles.header}
      disableTopPadding
      disableHorizontalPadding
      disableScroll
      navBarChildren={
        <TouchableOpacity accessibilityRole="button" accessibilityLabel="Share" hitSlop={20} onPress={pressShare}>
          <ShareIcon />
        </TouchableOpacity>
      }
    >
      <PdfView uri={dataUri} style={styles.document} />
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  centred: { justifyContent: 'center' },
  header: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  document: { flex: 1 },
});
