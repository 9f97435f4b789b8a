import { StyleSheet, View } from 'react-native';

import { useSyncMutation } from '#/base/queries/useSyncMutation';

import { Button } from '../buttons/Button';
import { SPACING } from '../tokens/spacing';
import { LegacyBodyText, TitleMedium } from '../typography';

/** The page keeps its message while it is asked again, so the button has to show that something happens. */
export type Retry = () => unknown;

export function useRetry(retry?: Retry) {
  const { mutate, isPending } = useSyncMutation(async () => void (await retry?.()));
  return { onPress: () => mutate(), loading: isPending };
}

interface DefaultErrorProps {
  /** Absent where trying again can't help. Its promise tells how long that takes. */
  retry?: Retry;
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
      {retry ? <RetryButton label="Try Again" retry={retry} testID={retryButtonTestID} /> : null}
    </View>
  );
}

interface PageLoadErrorStateProps {
  retry: Retry;
  errorMessage?: string;
  callToAction?: string;
  testID?: string;
}

/** `DefaultError` for lists and the home screen. */
export function PageLoadErrorState({
  retry,
  errorMessage = 'An error has occurred while loading this page, please try again.',
  callToAction = 'Try Again',
  testID,
}: PageLoadErrorStateProps) {
  return (
    <View testID={testID} style={[styles.page, styles.padded]}>
      <LegacyBodyText style={styles.text}>{errorMessage}</LegacyBodyText>
      <RetryButton label={callToAction} retry={retry} testID="PageLoadErrorState-button" />
    </View>
  );
}

function RetryButton({ label, retry, testID }: { label: string; retry: Retry; testID: string }) {
  return (
    <Button mode="contained" hitSlop={6} style={styles.button} testID={testID} {...useRetry(retry)}>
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
