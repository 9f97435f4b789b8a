import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

import { LockedSheet } from '#/design/modal/LockedSheet';
import { useIsMotionReduced } from '#/design/motion';

import { Celebration } from './Celebration';

/** The sheet of the daily question, as high for the question as for the answer to it. */
export function MoodSheet({ onBackKey, children }: PropsWithChildren<{ onBackKey?: () => void }>) {
  return (
    <LockedSheet onBackKey={onBackKey} minHeight={425} testID="MoodTrackerModal">
      {children}
    </LockedSheet>
  );
}

/** Over the sheet and well beyond its edges. */
export function SheetCelebration({ onFinish }: { onFinish: () => void }) {
  if (useIsMotionReduced()) return null;
  return (
    <View style={styles.celebration}>
      <Celebration speed={2} onFinish={onFinish} style={styles.confetti} />
    </View>
  );
}

const styles = StyleSheet.create({
  celebration: { position: 'absolute', top: -500, right: -100, bottom: -100, left: -100, pointerEvents: 'none' },
  confetti: { width: '120%', height: '150%' },
});
