/*
 * Draws a report page in one of three states, chosen by the props alone. An error message comes
 * first, then the document if there is a uri, and otherwise a loading sign. The page keeps no
 * state and does no loading or sharing itself; both buttons only call back.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { LegacyLoading } from '#/design/feedback/LoadingPage';
import { ShareIcon } from '#/design/icons/ShareIcon';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge } from '#/design/typography';
import { PdfView } from '#/platform/pdfView';

interface Props {
  /** The document, once it is there. */
  uri?: string;
  /**
   * Wins over uri when both are set. An empty text counts as no error.
   */
  errorMessage?: string;
  onRetry: () => void;
  onSharePress: () => void;
}

/** A report while it loads, when it can't be had, and as a document. */
export function CommonSymptomsReportViewerPage({ uri, errorMessage, onRetry, onSharePress }: Props) {
  // The page's own scrolling and padding are off, so that the document can reach the edges;
  // headerStyle gives the header its side padding back. Without a uri there is nothing to share,
  // and the header stays without its button.
  return (
    <StandardPage
      testID="SymptomsReportViewer"
      standardBackBehavior
      disableScroll
      disableTopPadding
      disableHorizontalPadding
      headerStyle={styles.header}
      navBarChildren={uri ? <ShareButton onPress={onSharePress} /> : null}
    >
      {errorMessage ? (
        <ErrorView message={errorMessage} onRetry={onRetry} />
      ) : uri ? (
        <PdfView uri={uri} style={styles.fill} testID="SymptomsReport" />
      ) : (
        <View style={styles.centred}>
          <LegacyLoading />
        </View>
      )}
    </StandardPage>
  );
}

/**
 * The icon alone is a small target, so hitSlop lets touches count up to 20 beyond it on each side.
 */
function ShareButton({ onPress }: { onPress: () => void }) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel="Share"
      hitSlop={20}
      testID="ShareSymptomsReportButton"
      onPress={onPress}
    >
      <ShareIcon />
    </TouchableOpacity>
  );
}

/**
 * Pressing the button doesn't take the message away: it stays until the caller passes props
 * without it.
 */
function ErrorView({ message, onRetry }: { message: string; onRetry: () => void }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.centred} testID="SymptomsReportError">
      <BodyLarge style={[styles.message, { color: colors.error }]}>{message}</BodyLarge>
      <PrimaryButton testID="SymptomsReportRetryButton" onPress={onRetry}>
        Try Again
      </PrimaryButton>
    </View>
  );
}

/**
 * Loading and error both use centred, which fills the page, so one replaces the other on the same
 * white ground.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING },
  centred: { flex: 1, justifyContent: 'center', padding: SPACING.BASE, backgroundColor: COLORS.WHITE },
  message: { marginBottom: 24, textAlign: 'center' },
});
