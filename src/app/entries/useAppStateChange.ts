import { focusManager } from '@tanstack/react-query';
import { useEffect } from 'react';

import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { appState } from '#/platform/appState';

import { followTimeZone } from './timeZoneChange';
import { handleAppStateChange, isAppStateBackgroundOrPending } from './handleAppStateChange';

/** Follows the app into the background and back. Used once, by the app's root. */
export function useAppStateChange(): void {
  useEffect(() => {
    let prevState = appState.current();
    const endTimeZone = followTimeZone();
    const endStates = appState.subscribe((nextAppState) => {
      focusManager.setFocused(nextAppState === 'active');
      addSentryBreadcrumb({ message: 'AppState change', data: { prevState, nextAppState } });
      if (isAppStateBackgroundOrPending(prevState) && nextAppState === 'active') {
        addSentryBreadcrumb({ message: 'App has come to the foreground' });
      }
      prevState = nextAppState;
      handleAppStateChange(nextAppState).catch(trackError);
    });
    return () => {
      endStates();
      endTimeZone();
    };
  }, []);
}
