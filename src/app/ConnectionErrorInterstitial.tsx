import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { launchDarklyService } from '#/base/flags/launchDarklyService';
import { isInternetConnectionGood, useAppState } from '#/base/signals';
import { SECOND_MILLIS } from '#/base/time';
import { useAppLoading } from '#/design/feedback/appLoading';
import { ConfirmationInterstitial } from '#/design/interstitial/ConfirmationInterstitial';
import { useConnectivity } from '#/platform/connectivity';

import connectionError from '../img/connection-error.png';
import { appLifecycleService } from './lifecycle/appLifecycleService';

/** A phone can't always tell that its connection leads somewhere again. */
const PAUSE_BETWEEN_TRIES = 20 * SECOND_MILLIS;

/** Where everybody goes whom the server can't tell who they are. */
export function ConnectionErrorInterstitial() {
  const { setAppLoading } = useAppLoading();
  const reconnect = useReconnect();
  useAnalyticsViewEvent('InternetConnectivity-ConnectionError-View');

  async function tryAgain() {
    setAppLoading(true);
    logAnalyticsEvent('InternetConnectivity-ConnectionError-Click', { button_name: 'try again' });
    await reconnect();
    setAppLoading(false);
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

/** Leads on as soon as there is a connection again, and gives what tries it at once. */
function useReconnect(): () => Promise<void> {
  const running = useRef<Promise<void>>(undefined);
  const { isInternetReachable } = useConnectivity();
  const appState = useAppState();
  const isWaiting = useIsFocused() && appState === 'active' && isInternetReachable !== false;

  function reconnect(): Promise<void> {
    running.current ??= leadOn()
      .catch(trackError)
      .finally(() => (running.current = undefined));
    return running.current;
  }

  const tryQuietly = useEffectEvent(() => void reconnect());
  const wasReachable = useRef(isInternetReachable);
  useEffect(() => {
    const isBack = wasReachable.current === false && isInternetReachable;
    wasReachable.current = isInternetReachable;
    if (isBack) tryQuietly();
  }, [isInternetReachable]);
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setInterval(() => tryQuietly(), PAUSE_BETWEEN_TRIES);
    return () => clearInterval(timer);
  }, [isWaiting]);

  return reconnect;
}

async function leadOn(): Promise<void> {
  if ((await isInternetConnectionGood()) === false) return;
  void launchDarklyService.setOnline();
  await appLifecycleService.reloadUserAndNavigateFromReconnect();
}
