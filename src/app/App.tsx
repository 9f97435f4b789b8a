import { StatusBar } from 'react-native';

import { withSentryWrappedApp } from '#/analytics/errors';
import { useIterable } from '#/analytics/push/useIterable';
import { useAmplifyListeners } from '#/auth/authListener';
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
  return (
    <AppProviders>
      <RootNavigator />
      <StatusBar barStyle="dark-content" backgroundColor="white" animated />
    </AppProviders>
  );
}

export default withSentryWrappedApp(App);
