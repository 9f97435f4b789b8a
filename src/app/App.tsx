import { StatusBar, StyleSheet, View } from 'react-native';

import { withSentryWrappedApp } from '#/analytics/errors';
import { useIterable } from '#/analytics/push/useIterable';
import { useAmplifyListeners } from '#/auth/authListener';
import { useFontsReady } from '#/design/fonts';
import { useDeepLinks } from '#/navigation/deepLinks';
import { RootNavigator } from '#/navigation/RootNavigator';

import { AppProviders } from './AppProviders';
import { useLaunchDarkly } from './flags/useFeatureFlag';
import { useAppStateChange } from './useAppStateChange';
import { useNotificationListeners } from './useNotificationListeners';

/** The root: listens to everything that brings the user into the app, and holds what the screens share. */
export function App() {
  useAmplifyListeners();
  useLaunchDarkly();
  useAppStateChange();
  useDeepLinks();
  useIterable();
  useNotificationListeners();
  // Start-up goes on meanwhile; text is seen once it has its font, so that none jumps.
  const areFontsReady = useFontsReady();
  return (
    <AppProviders>
      <View style={[styles.app, !areFontsReady && styles.unseen]}>
        <RootNavigator />
      </View>
      <StatusBar barStyle="dark-content" backgroundColor="white" animated />
    </AppProviders>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 }, unseen: { opacity: 0 } });

export default withSentryWrappedApp(App);
