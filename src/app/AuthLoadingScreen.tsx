import { useEffect, useEffectEvent } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';

import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { useAppState } from '#/base/signals';
import { Delayed } from '#/design/feedback/Delayed';
import { LoadingAnimation } from '#/design/feedback/LoadingAnimation';
import { COLORS } from '#/design/tokens/colors';
import { appState } from '#/platform/appState';
import { useConnectivity } from '#/platform/connectivity';

import splashImage from '../assets/SplashImage.png';
import { showConnectionError } from './lifecycle/connectionError';
import { appLifecycleService } from './lifecycle/appLifecycleService';
import { useAppMounted } from './lifecycle/appStart';

/** Most starts are over by then, and do without the animation's player. */
const ANIMATION_DELAY = 1000;
const LONG_WAIT = 8000;
const ENDLESS_WAIT = 9000;
const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 60_000;

class AuthLoadingScreenLongWaitError extends Error {
  override name = 'AuthLoadingScreenLongWaitError';
  timeout = LONG_WAIT;
}

class AuthLoadingScreenNoNavigationError extends Error {
  override name = 'AuthLoadingScreenNoNavigationError';
}

/** Shown while start-up takes its time: sees to it that nobody has to stay here. */
export function AuthLoadingScreen() {
  const { height } = useWindowDimensions();
  useWayOutOfEndlessWait();
  const { isError, error } = useAppMounted();
  useAuthLoadingFallback(isError, error);
  return (
    <View style={styles.screen} testID="AuthLoadingScreen">
      <Image source={splashImage} style={styles.splash} resizeMode="contain" accessibilityIgnoresInvertColors />
      <View style={{ marginBottom: height / 4 }}>
        <Delayed milliseconds={ANIMATION_DELAY}>
          <LoadingAnimation />
        </Delayed>
      </View>
    </View>
  );
}

/** Leaves for the offline screen when the connection is gone; when it isn't, nobody waits here longer than 9 s. */
function useWayOutOfEndlessWait() {
  const connection = useConnectivity();
  const state = useAppState();
  const isOffline = connection.isConnected === false && connection.isInternetReachable === false;

  useEffect(() => {
    if (isOffline) void showConnectionError();
  }, [isOffline]);

  const whenWaiting = useEffectEvent((message: string, timeout: number, act: () => void) => {
    if (!connection.isInternetReachable || state !== 'active') return;
    const data = {
      appState: state,
      appStateAvailable: appState.isAvailable,
      netInfoConnected: connection.isConnected,
      netInfoDetails: connection.details,
      netInfoInternetReachable: connection.isInternetReachable,
      timeout,
    };
    addSentryBreadcrumb({ message, data });
    act();
  });

  useEffect(() => {
    const report = () => {
      const error = new AuthLoadingScreenLongWaitError('User waited on the auth loading screen for a long time');
      trackError(error, { timeout: LONG_WAIT });
    };
    const leave = () => appLifecycleService.reloadUserAndNavigateFromEndlessAuthLoading().catch(trackError);
    const timers = [
      setTimeout(() => {
        whenWaiting('App conditions during AuthLoadingScreenLongWaitError', LONG_WAIT, report);
      }, LONG_WAIT),
      setTimeout(() => {
        whenWaiting('App conditions during force navigation from endless auth loading', ENDLESS_WAIT, leave);
      }, ENDLESS_WAIT),
    ];
    return () => timers.forEach(clearTimeout);
  }, []);
}

/** After a failed start the user is loaded and routed again, with growing pauses, until this screen is left. */
function useAuthLoadingFallback(hasStartFailed: boolean, cause: unknown) {
  const reportCause = useEffectEvent(() => {
    addSentryBreadcrumb({ type: 'error', message: 'App mounted with error. Retrying', data: { error: cause } });
    trackError(cause);
  });

  useEffect(() => {
    if (!hasStartFailed) return;
    reportCause();
    let hasLeft = false;
    let pause = FIRST_PAUSE;
    let timer: ReturnType<typeof setTimeout>;

    async function load() {
      await appLifecycleService.reloadUserAndNavigateFromAuthLoadingFallback().catch(trackError);
      if (hasLeft) return;
      const message = 'User waited on the auth loading screen but did not navigate away.';
      trackError(new AuthLoadingScreenNoNavigationError(message));
      timer = setTimeout(load, pause);
      pause = Math.min(2 * pause, LONGEST_PAUSE);
    }

    void load();
    return () => {
      hasLeft = true;
      clearTimeout(timer);
    };
  }, [hasStartFailed]);
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', backgroundColor: COLORS.WHITE },
  splash: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
