import { onlineManager } from '@tanstack/react-query';
import { useEffect } from 'react';

import { launchDarklyService } from '#/base/flags/launchDarklyService';
import { useToast } from '#/design/toast/toastContext';
import { useConnectivity } from '#/platform/connectivity';

/**
 * Says when the connection is lost, and keeps the flag client from trying meanwhile. Once it is back, what screens show is
 * fetched again if it failed to come or is stale. Draws nothing.
 */
export function NetworkConnectivityCheck() {
  const { isConnected, isInternetReachable } = useConnectivity();
  const { displayToast } = useToast();

  useEffect(() => {
    if (isConnected === false && isInternetReachable === false) {
      displayToast({
        message: 'You appear to be offline. Please connect to the internet.',
        uniqueKey: 'appOffline',
      });
      void launchDarklyService.setOffline();
      onlineManager.setOnline(false);
    }
    if (isConnected && isInternetReachable) {
      void launchDarklyService.setOnline();
      onlineManager.setOnline(true);
    }
  }, [isConnected, isInternetReachable, displayToast]);

  return null;
}
