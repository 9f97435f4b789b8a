import { AppState as NativeAppState, type AppStateStatus as NativeStatus } from 'react-native';

import type { AppState, AppStateStatus } from './types';

const toStatus = (status: NativeStatus): AppStateStatus => (status === 'extension' ? 'unknown' : status);

export const appState: AppState = {
  current: () => toStatus(NativeAppState.currentState),
  subscribe(listener) {
    const subscription = NativeAppState.addEventListener('change', (status) => listener(toStatus(status)));
    return () => subscription.remove();
  },
  isAvailable: NativeAppState.isAvailable,
};
