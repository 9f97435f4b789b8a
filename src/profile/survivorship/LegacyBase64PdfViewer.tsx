import { format } from 'date-fns';
import { useRef } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { logEvent } from '#/analytics/events';
import { useSharedFile } from '#/content/media/useSharedFile';
import { openShareComponentBase64DataUri } from '#/content/sharing';
import { ShareIcon } from '#/design/icons/ShareIcon';
import { StandardPage } from '#/design/page/StandardPage';
import { SPACING } from '#/design/tokens/spacing';
import { PdfView } from '#/platform/pdfView';

export interface LegacyBase64PdfData {
  /** The whole document: "data:application/pdf;base64," and the bytes. */
  pdfUri: string;
  /** Begins the shared file's name; the day follows. */
  fileNamePrefix: string;
  /** Logged at each press on the share icon. */
  amplitudeEvent?: string;
}

/** A document that can be handed on. */
export function LegacyBase64PdfViewer({ data, testID }: { data: LegacyBase64PdfData; testID?: string }) {
  const { pdfUri, fileNamePrefix, amplitudeEvent } = data;
  const sharedFile = useSharedFile();
  const isSharing = useRef(false);

  async function share() {
    if (isSharing.current) return;
    isSharing.current = true;
    if (amplitudeEvent) logEvent(amplitudeEvent);
    sharedFile.current = await openShareComponentBase64DataUri(
      { fileUri: pdfUri, filename: `${fileNamePrefix}_${format(new Date(), 'MM-dd-yy')}` },
      'user-sharedReport',
      'user-cancelledReportShare',
      'application/pdf',
      'pdf',
      () => void share(),
    );
    isSharing.current = false;
  }

  return <LegacyPdfViewerComponent pdfUri={pdfUri} onShare={share} testID={testID} />;
}

interface ViewerProps {
  pdfUri: string;
  onShare: () => Promise<void>;
  testID?: string;
}

export function LegacyPdfViewerComponent({ pdfUri, onShare, testID }: ViewerProps) {
  return (
    <StandardPage
      testID={testID}
      standardBackBehavior
      disableScroll
      disableTopPadding
      disableHorizontalPadding
      headerStyle={styles.header}
      navBarChildren={
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Share"
          testID="SharePdfButton"
          hitSlop={20}
          onPress={() => void onShare()}
        >
          <ShareIcon />
        </Pressable>
      }
    >
      <PdfView uri={pdfUri} style={styles.document} />
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  document: { flex: 1 },
});
