import { createContext, useContext, useEffect } from 'react';

import { createWatched, useOnce, useWatched, type Watched } from '#/base/watched';
import { useCurrentRoute } from '#/navigation/currentRoute';

/** Whether the loading overlay is asked for. Code outside screens asks with `setAppLoadingAsync`. */
interface AppLoading {
  appLoading: Watched<boolean>;
  setAppLoading: (loading: boolean) => void;
}

const AppLoadingContext = createContext<AppLoading>({ appLoading: createWatched(false), setAppLoading: () => {} });

export const AppLoadingContextProvider = AppLoadingContext.Provider;

let markReady: (ready: true) => void;
/** Settles when the app's root has mounted. */
export const appLoadingServiceReady = new Promise<true>((resolve) => {
  markReady = resolve;
});

class AppLoadingService {
  private setter: AppLoading['setAppLoading'] = () => {};

  /** The root that mounted last holds the overlay. */
  updateSetAppLoadingFn(setter: AppLoading['setAppLoading']) {
    this.setter = setter;
    markReady(true);
  }

  setAppLoading(loading: boolean) {
    this.setter(loading);
  }
}

const appLoadingService = new AppLoadingService();

export async function setAppLoadingAsync(loading: boolean): Promise<void> {
  await appLoadingServiceReady;
  appLoadingService.setAppLoading(loading);
}

/** Called once by the app's root. */
export function useAppLoadingContextProviderValue(): AppLoading {
  const value = useOnce(() => {
    const appLoading = createWatched(false);
    return { appLoading, setAppLoading: appLoading.set };
  });
  useEffect(() => appLoadingService.updateSetAppLoadingFn(value.setAppLoading), [value]);
  return value;
}

export function useAppLoading() {
  const { appLoading: watched, setAppLoading } = useContext(AppLoadingContext);
  const appLoading = useWatched(watched);
  const isOnAuthLoading = useIsOnAuthLoading();
  // The AuthLoading screen has an animation of its own.
  return { appLoading, setAppLoading, isLoadingOverlayVisible: appLoading && !isOnAuthLoading };
}

/** Whether the user is still to be taken to a first screen. For what lies over every screen. */
export function useIsOnAuthLoading(): boolean {
  return useCurrentRoute((route) => route?.name === 'AuthLoading');
}
