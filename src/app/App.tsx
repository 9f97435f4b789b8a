import { StatusBar } from 'react-native';

import { withSentryWrappedApp } from '#/analytics/errors';
import { useAmplifyListeners } from '#/auth/authListener';
import { useLaunchDarkly } from '#/base/flags/useFeatureFlag';
import { useIterable } from '#/notifications/useIterable';

import { useDeepLinks } from './entries/deepLinks';
import { RootNavigator } from './screens/RootNavigator';
import { AppProviders } from './AppProviders';
import { useAppStateChange } from './entries/useAppStateChange';
import { useNotificationListeners } from './entries/useNotificationListeners';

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
