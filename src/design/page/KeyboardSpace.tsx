import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { useKeyboardTop } from './useKeyboardTop';

/**
 * Stands in a column and grows by what the open keyboard covers of it, so that everything above stays in sight. The
 * phone then scrolls the focused input into what is left of its scroll view.
 */
export function KeyboardSpace({ offset = 0 }: { offset?: number }) {
  const spaceRef = useRef<View>(null);
  const keyboardTop = useKeyboardTop();
  const [coveredHeight, setCoveredHeight] = useState(0);

  useEffect(() => {
    if (keyboardTop === undefined) return;
    spaceRef.current?.measureInWindow((_x, y, _width, height) => {
      setCoveredHeight(Math.max(0, y + height + offset - keyboardTop));
    });
  }, [keyboardTop, offset]);

  const height = keyboardTop === undefined ? 0 : coveredHeight;
  return <View ref={spaceRef} collapsable={false} testID="KeyboardSpace" style={{ height }} />;
}
