import { useEffect, useState } from 'react';

import { connectivity } from './';
import type { ConnectivityState } from './types';

const undetermined: ConnectivityState = {
  isConnected: null,
  isInternetReachable: null,
  type: 'unknown',
  details: null,
};

/** The connection as it is, redrawn when it changes. */
export function useConnectivity(): ConnectivityState {
  const [state, setState] = useState(undetermined);
  useEffect(() => connectivity.subscribe(setState), []);
  return state;
}
