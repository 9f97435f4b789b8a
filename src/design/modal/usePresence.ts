import { useEffect, useEffectEvent, useState } from 'react';
import { Animated } from 'react-native';

import { motionDuration } from '../motion';

interface Options {
  /** In milliseconds. */
  duration: number;
  /** Whether what is visible from the start is there at once. */
  startsThere?: boolean;
  /** Called once it stands still. */
  onShown?: () => void;
  /** Called once it has gone. */
  onHidden?: () => void;
}

/** For what comes and goes with a movement: whether it is to be drawn, and how far it is there, from 0 to 1. */
export function usePresence(visible: boolean, { duration, startsThere = false, ...calls }: Options) {
  const [isOnScreen, setIsOnScreen] = useState(visible);
  const [presence] = useState(() => new Animated.Value(visible && startsThere ? 1 : 0));

  if (visible && !isOnScreen) setIsOnScreen(true);

  const finish = useEffectEvent(() => {
    if (visible) return calls.onShown?.();
    setIsOnScreen(false);
    calls.onHidden?.();
  });

  useEffect(() => {
    if (!isOnScreen) return undefined;
    const movement = Animated.timing(presence, {
      toValue: visible ? 1 : 0,
      duration: motionDuration(duration),
      useNativeDriver: true,
    });
    movement.start(({ finished }) => {
      if (finished) finish();
    });
    return () => movement.stop();
  }, [visible, isOnScreen, presence, duration]);

  return { isOnScreen, presence };
}
