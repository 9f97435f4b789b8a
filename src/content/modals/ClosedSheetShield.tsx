import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DOUBLE_TAP_TIME } from '#/design/doubleTap';
import { Portal } from '#/design/kit';

/** Takes the second of two quick taps on the button of a sheet: it would press what lies beneath, unseen until then. */
export function ClosedSheetShield({ isSheetShown }: { isSheetShown: boolean }) {
  const [wasShown, setWasShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setWasShown(isSheetShown), DOUBLE_TAP_TIME);
    return () => clearTimeout(timer);
  }, [isSheetShown]);

  if (isSheetShown || !wasShown) return null;
  return (
    <Portal>
      <View style={StyleSheet.absoluteFill} testID="ClosedSheetShield" />
    </Portal>
  );
}
