import { useEffect, useRef } from 'react';

import { useToast } from '#/design/toast/toastContext';
import { useConnectivity } from '#/platform/connectivity';

import { launchDarklyService } from './flags/launchDarklyService';
import { queryClient } from './queries/queryClient';

/**
 * Says when the connection is lost, and keeps the flag client from trying meanwhile. Once it is back, what screens show is
 * fetched again if it failed to come or is stale. Draws nothing.
 */
export function NetworkConnectivityCheck() {
  const { isConnected, isInternetReachable } = useConnectivity();
  const { displayToast } = useToast();
  const wasOffline = useRef(false);

  useEffect(() => {
    if (isConnected === false && isInternetReachable === false) {
      displayToast({
        message: 'You appear to be offline. Please connect to the internet.',
        uniqueKey: 'appOffline',
      });
      void launchDarklyService.setOffline();
      wasOffline.current = true;
    }
    if (isConnected && isInternetReachable) {
      void launchDarklyService.setOnline();
      if (wasOffline.current) queryClient.getQueryCache().onOnline();
      wasOffline.current = false;
    }
  }, [isConnected, isInternetReachable, displayToast]);

  return null;
}
