import { StyleSheet, View } from 'react-native';

import { FONT_MULTIPLIER } from '../fontScale';
import { Button } from '../kit';
import { scaledTextStyle } from '../scaledTextStyle';
import { useAppTheme } from '../theme';
import { SPACING } from '../tokens/spacing';
import { TEXT_STYLES } from '../tokens/textStyles';
import { LegacyBodyText, TitleMedium } from '../typography';

interface DefaultErrorProps {
  retry: () => void;
  message?: string;
  viewTestID?: string;
  retryButtonTestID?: string;
}

/** Stands in for a page whose data failed to load. */
export function DefaultError({
  retry,
  message = 'Sorry, there was an error',
  viewTestID = 'DataLoaderErrorView',
  retryButtonTestID = 'DataLoaderErrorRetryButton',
}: DefaultErrorProps) {
  return (
    <View testID={viewTestID} style={[styles.page, styles.centred]}>
      <TitleMedium style={styles.title}>{message}</TitleMedium>
      <RetryButton label="Try Again" onPress={retry} testID={retryButtonTestID} />
    </View>
  );
}

interface PageLoadErrorStateProps {
  retry: () => void;
  errorMessage?: string;
  callToAction?: string;
  testID?: string;
}

/** The same for lists and the home screen. */
export function PageLoadErrorState({
  retry,
  errorMessage = 'An error has occurred while loading this page, please try again.',
  callToAction = 'Try Again',
  testID,
}: PageLoadErrorStateProps) {
  return (
    <View testID={testID} style={[styles.page, styles.padded]}>
      <LegacyBodyText style={styles.text}>{errorMessage}</LegacyBodyText>
      <RetryButton label={callToAction} onPress={retry} testID="PageLoadErrorState-button" />
    </View>
  );
}

function RetryButton({ label, onPress, testID }: { label: string; onPress: () => void; testID: string }) {
  const { colors } = useAppTheme();
  return (
    <Button
      mode="contained"
      dark
      uppercase={false}
      buttonColor={colors.primary}
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      hitSlop={6}
      labelStyle={scaledTextStyle(TEXT_STYLES.LABEL_LARGE)}
      style={styles.button}
      onPress={onPress}
      testID={testID}
    >
      {label}
    </Button>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: '#FFFFFF' },
  centred: { alignItems: 'center' },
  padded: { paddingHorizontal: 2 * SPACING.MARGIN_HORIZONTAL },
  title: { marginBottom: 24, textAlign: 'center' },
  text: { marginBottom: 15, fontSize: 16, fontWeight: '400', textAlign: 'center' },
  button: { borderRadius: 38 },
});
