import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { launchDarklyService } from '#/base/flags/launchDarklyService';
import { isInternetConnectionGood } from '#/base/signals';
import { useAppLoading } from '#/design/feedback/appLoading';
import { ConfirmationInterstitial } from '#/design/interstitial/ConfirmationInterstitial';

import connectionError from '../img/connection-error.png';
import { appLifecycleService } from './lifecycle/appLifecycleService';

/** Where everybody goes whom the server can't tell who they are. */
export function ConnectionErrorInterstitial() {
  const { setAppLoading } = useAppLoading();
  useAnalyticsViewEvent('InternetConnectivity-ConnectionError-View');

  async function tryAgain() {
    setAppLoading(true);
    logAnalyticsEvent('InternetConnectivity-ConnectionError-Click', { button_name: 'try again' });
    try {
      if ((await isInternetConnectionGood()) !== false) {
        void launchDarklyService.setOnline();
        await appLifecycleService.reloadUserAndNavigateFromReconnect();
      }
    } catch (error) {
      trackError(error);
    } finally {
      setAppLoading(false);
    }
  }

  return (
    <ConfirmationInterstitial
      testID="ConnectionErrorInterstitial"
      headerImage={connectionError}
      titleText="No internet connection"
      bodyText={
        'You appear to be offline.\nCheck your connection and try again.\n      \n' +
        'If this error persists, please contact your internet provider.'
      }
      primaryButtonText="Try again"
      primaryButtonOnPress={tryAgain}
    />
  );
}
