/*
 * Offers signs of waiting for different places, built on two pictures: the platform's spinner in
 * the theme's colour and the app's own animation. `LoadingPage` puts `DefaultLoading` into a
 * standard page, and that in turn wraps `LegacyLoading`. `FullScreenLoadingIndicator` draws the
 * animation instead.
 */
import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { StandardPage } from '../page/StandardPage';
import { useAppTheme } from '../theme';
import { LoadingAnimation } from './LoadingAnimation';

interface StateProps {
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** A plain spinner. */
export function LegacyLoading() {
  const { colors } = useAppTheme();
  return (
    <View style={styles.centred}>
      <ActivityIndicator size="large" color={colors.primary} accessibilityLabel="Loading" />
    </View>
  );
}

/** A spinner that fills its parent. */
export function DefaultLoading({ testID = 'DataLoadingView', style }: StateProps) {
  // The caller's style comes last, so it can replace the white background or the flex.
  return (
    <View testID={testID} style={[styles.page, styles.centred, style]}>
      <LegacyLoading />
    </View>
  );
}

export function FullScreenLoadingIndicator({ testID = 'FullScreenLoadingIndicatorView', style }: StateProps) {
  // Sized in percentages of its parent and without a background of its own, so what lies behind
  // stays visible.
  return (
    <View testID={testID} style={[styles.fullSize, styles.centred, style]}>
      <LoadingAnimation />
    </View>
  );
}

/** A screen that waits for its data. Without the back button the device's back key is blocked too. */
export function LoadingPage({ testID, hideBackButton = false }: { testID?: string; hideBackButton?: boolean }) {
  return (
    <StandardPage disableScroll testID={testID} standardBackBehavior={!hideBackButton}>
      <DefaultLoading />
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  page: { flex: 1, backgroundColor: 'white' },
  fullSize: { width: '100%', height: '100%' },
});
