/*
 * Works out the status of a checklist line and draws it. determineLoaderItemStatus depends on its
 * arguments alone, and LoaderItem turns its result into an animation, a check mark or an empty
 * slot. A light haptic marks the change from loading to completed.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { hapticService } from '#/design/hapticService';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge } from '#/design/typography';
import { FrameAnimation } from '#/platform/animation';

import loadingFrames from '../../assets/loading.json';

export type LoaderItemStatus = 'pending' | 'loading' | 'completed';

interface Progress {
  /** Counted from 0. */
  index: number;
  itemCount: number;
  completedSteps: number;
  isAnswerReady: boolean;
}

/** The last line isn't done before the answer is there. */
export function determineLoaderItemStatus({ index, itemCount, completedSteps, isAnswerReady }: Progress): LoaderItemStatus {
  // Has to come before the plain comparisons: with 3 items, 3 completed steps and no answer, index
  // 2 would otherwise count as completed.
  if (index === itemCount - 1 && completedSteps >= index && !isAnswerReady) return 'loading';
  if (completedSteps === index) return 'loading';
  return completedSteps > index ? 'completed' : 'pending';
}

/** One line of the personalization loader. */
export function LoaderItem({ text, status }: { text: string; status: LoaderItemStatus }) {
  // A ref remembers the previous status without another render. It starts at the current one, so a
  // line that is first drawn as completed gives no haptic.
  const lastStatus = useRef(status);
  useEffect(() => {
    if (lastStatus.current === 'loading' && status === 'completed') hapticService.light();
    lastStatus.current = status;
  }, [status]);

  return (
    <View style={styles.row}>
      <View style={styles.mark}>
        {status === 'loading' && <FrameAnimation source={loadingFrames} style={styles.animation} />}
        {status === 'completed' && <MaterialCommunityIcon name="check-circle" size={20} color={COLORS.ZRV_ORANGE} />}
      </View>
      <BodyLarge style={styles.text}>{text}</BodyLarge>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: 8 },
  mark: { width: 20 },
  animation: { width: 20, height: 20 },
  text: { flexShrink: 1, marginLeft: 12 },
});
