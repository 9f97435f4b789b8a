/*
 * Keeps a sheet mounted for as long as it is visible or moving. `show` says where it should be,
 * `isDrawn` whether it is rendered at all; the second outlasts the first until the slide down has
 * ended.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Platform, StyleSheet, useWindowDimensions } from 'react-native';

import { motionDuration } from '#/design/motion';
import { COLORS } from '#/design/tokens/colors';

interface Props {
  children: ReactNode;
  show: boolean;
  testID?: string;
}

const DURATION = 250;

/** A sheet at the bottom edge that slides up when it is shown, and down again. */
export function AnimatedSlideIn({ children, show, testID = 'SlideInDownAnimation' }: Props) {
  const { height } = useWindowDimensions();
  const [isDrawn, setIsDrawn] = useState(show);
  // A share of the window's height: 1 is fully below the edge, 0 in place. At a height of 800, 0.5
  // moves the sheet down by 400.
  const [position] = useState(() => new Animated.Value(1));
  if (show && !isDrawn) setIsDrawn(true);

  useEffect(() => {
    if (!isDrawn) return undefined;
    const slide = Animated.timing(position, {
      toValue: show ? 0 : 1,
      duration: motionDuration(DURATION),
      useNativeDriver: Platform.OS !== 'web',
    });
    // A slide that was stopped reports `finished` as false, so a sheet shown again halfway down
    // stays mounted.
    slide.start(({ finished }) => {
      if (finished && !show) setIsDrawn(false);
    });
    return () => slide.stop();
  }, [show, isDrawn, position]);

  if (!isDrawn) return null;
  return (
    <Animated.View testID={testID} style={[styles.sheet, { transform: [{ translateY: Animated.multiply(position, height) }] }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: '100%',
    justifyContent: 'flex-end',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: COLORS.WHITE,
  },
});
