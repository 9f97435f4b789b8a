import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { ErrorView } from '#/content/home/sectionFrame';
import { CancelButton } from '#/design/buttons/CancelButton';
import { LoadingOverlay } from '#/design/feedback/LoadingOverlay';
import { KeyboardSpace } from '#/design/page/KeyboardSpace';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';

import { WaitingWebView } from '../WaitingWebView';
import { isFromBackend } from './signaturePage';

interface Props {
  /** Nothing while it is being prepared. */
  address?: string;
  isWaiting?: boolean;
  /** Replaces the page by the message. */
  errorMessage?: string;
  onRetry?: () => void;
  onStatus: (status: string) => void;
  onClose: () => void;
  testID: string;
  webViewTestID?: string;
}

/** The page on which somebody signs a form. It can always be closed, whatever the page inside does. */
export function SigningPage({ address, isWaiting = false, errorMessage, onRetry, onStatus, onClose, ...names }: Props) {
  const [hasFailed, setHasFailed] = useState(false);

  function retry() {
    setHasFailed(false);
    onRetry?.();
  }

  return (
    <SafeAreaView testID={names.testID} style={styles.page}>
      <View style={styles.header}>
        <CancelButton onPress={onClose} />
      </View>
      <View style={styles.content}>
        {errorMessage || hasFailed ? (
          <View style={styles.error}>
            <ErrorView
              errorMessage={errorMessage ?? 'There was an error loading this webpage.'}
              retry={hasFailed || onRetry ? retry : undefined}
            />
          </View>
        ) : address ? (
          <WaitingWebView
            source={{ uri: address }}
            testID={names.webViewTestID}
            onLoadError={() => setHasFailed(true)}
            onMessage={({ text, pageAddress }) => isFromBackend(pageAddress) && onStatus(text)}
          />
        ) : null}
        <LoadingOverlay visible={isWaiting || !(address || errorMessage)} />
      </View>
      <KeyboardSpace />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.WHITE },
  header: { alignItems: 'flex-end', padding: SPACING.SMALL },
  content: { flex: 1 },
  error: { flex: 1, justifyContent: 'center', padding: SPACING.SMALL },
});
