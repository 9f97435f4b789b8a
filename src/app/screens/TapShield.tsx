import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, type ReactNode } from 'react';

import { pauseTaps } from '#/platform/tapPause';

import { ScreenInFront } from './ScreenInFront';

/** Around every page: nothing takes a press in the first moment after it has come to the front. */
export function TapShield({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (isFocused) pauseTaps();
  }, [isFocused]);
  return <ScreenInFront>{children}</ScreenInFront>;
}
