import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';

import { demoOrigin, runsAgainstDemo } from '../buildSettings';
import { withinLimit } from '../withinLimit';
import type { Connectivity, ConnectivityState } from './types';

export { useConnectivity } from './useConnectivity';

const DETERMINED_WITHIN_MS = 1000;

if (runsAgainstDemo) {
  // An emulator may reach the demo backend and nothing else.
  NetInfo.configure({
    reachabilityUrl: demoOrigin(),
    reachabilityTest: async () => true,
    useNativeReachability: false,
  });
}

export const connectivity: Connectivity = {
  async fetch() {
    const state = toState(await NetInfo.fetch());
    if (state.isConnected !== null) return state;
    return withinLimit(DETERMINED_WITHIN_MS, determinedState()).catch(() => state);
  },
  subscribe: (listener) => NetInfo.addEventListener((state) => listener(toState(state))),
};

function determinedState(): Promise<ConnectivityState> {
  let stopListening = () => {};
  return new Promise<ConnectivityState>((resolve) => {
    stopListening = connectivity.subscribe((state) => state.isConnected !== null && resolve(state));
  }).finally(() => stopListening());
}

function toState({ isConnected, isInternetReachable, type, details }: NetInfoState): ConnectivityState {
  return { isConnected, isInternetReachable, type, details };
}
