import { useFocusEffect } from '@react-navigation/native';
import { createContext, useContext, useRef, type RefObject } from 'react';
import type { View } from 'react-native';

import { useAutoScrollTargetState } from '#/design/page/autoScroll';

/** An empty view at the top of the list around an element. */
export const ListTopContext = createContext<RefObject<View | null> | undefined>(undefined);

/**
 * For an element that auto-scroll can go back to: gives what its outermost view needs, so that the element can tell how
 * far down the whole list it stands. The list stops `marginAbove` before it.
 */
export function useAutoScrollTarget(id: string | undefined, marginAbove = 0) {
  const { isTarget, setAutoScrollYValue } = useAutoScrollTargetState(id);
  const listTop = useContext(ListTopContext);
  const element = useRef<View>(null);

  function reportPlace() {
    listTop?.current?.measureInWindow((_left, top) => {
      element.current?.measureInWindow((_x, y) => {
        if (y > top) setAutoScrollYValue(y - top - marginAbove);
      });
    });
  }

  useFocusEffect(() => {
    if (isTarget) reportPlace();
  });
  return { ref: element, onLayout: isTarget ? reportPlace : undefined };
}
