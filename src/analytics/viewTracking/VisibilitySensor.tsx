import { NavigationRouteContext, useFocusEffect } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useRef, type ReactNode } from 'react';
import { View } from 'react-native';

import { watchElement, type WatchedElement } from '#/analytics/viewTracking/screenWatch';

interface Props {
  children?: ReactNode;
  /** Told whether enough of the content is in sight. Answering true ends the watch until the screen's next focus. */
  onChange: WatchedElement['onChange'];
  /** Share of the height that must be on screen, 0 to 1. */
  visibilityThreshold?: number;
}

/** Watches whether its content is in sight while the screen has focus. Nothing is redrawn for it. */
export function VisibilitySensor({ children, onChange, visibilityThreshold = 1 }: Props) {
  const view = useRef<View>(null);
  const latestOnChange = useRef(onChange);
  useEffect(() => {
    latestOnChange.current = onChange;
  });

  // What lies over all screens counts as one of its own.
  const screenKey = useContext(NavigationRouteContext)?.key ?? '';
  useFocusEffect(
    useCallback(
      () =>
        watchElement(screenKey, {
          view,
          threshold: visibilityThreshold,
          onChange: (isVisible) => latestOnChange.current(isVisible),
        }),
      [screenKey, visibilityThreshold],
    ),
  );

  return (
    <View ref={view} collapsable={false}>
      {children}
    </View>
  );
}
