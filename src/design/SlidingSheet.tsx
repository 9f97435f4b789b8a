import { useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { Animated, PanResponder, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Cover } from './modal/Cover';
import { motionDuration } from './motion';
import { useAppTheme } from './theme';
import { COLORS } from './tokens/colors';

interface Props {
  visible: boolean;
  /** Asks the caller to hide the sheet: the back key, a swipe down, and a press beside the sheet unless that is taken care of. */
  onClose: () => void;
  onBackdropPress?: () => void;
  backdropLabel: string;
  /** Called once it stands still. */
  onShown?: () => void;
  /** Called once it has gone; the place to open another screen from. */
  onHidden?: () => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID: string;
}

const SLIDE_DURATION = 250;
const SWIPE_TO_CLOSE = 25;
/** How far down the panel waits until its own height is known. */
const OFF_SCREEN = 1000;

/** Slides up from the bottom edge, over all screens. Its content stands outside the contexts of the screen. */
export function SlidingSheet({ visible, onClose, onBackdropPress = onClose, backdropLabel, children, ...props }: Props) {
  const [isOnScreen, setIsOnScreen] = useState(visible);
  const [height, setHeight] = useState(0);
  const [position] = useState(() => new Animated.Value(1));

  if (visible && !isOnScreen) setIsOnScreen(true);

  const finishSlide = useEffectEvent(() => {
    if (visible) return props.onShown?.();
    setIsOnScreen(false);
    props.onHidden?.();
  });

  useEffect(() => {
    if (!isOnScreen) return;
    const slide = Animated.timing(position, {
      toValue: visible ? 0 : 1,
      duration: motionDuration(SLIDE_DURATION),
      useNativeDriver: true,
    });
    slide.start(({ finished }) => {
      if (finished) finishSlide();
    });
    return () => slide.stop();
  }, [visible, isOnScreen, position]);

  if (!isOnScreen) return null;

  const swipe = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dy }) => dy > SWIPE_TO_CLOSE,
    onPanResponderGrant: onClose,
  });

  return (
    <Cover isOpen={visible} onBackKey={onClose}>
      <View style={styles.screen}>
        {visible ? <Backdrop label={backdropLabel} testID={`${props.testID}Backdrop`} onPress={onBackdropPress} /> : null}
        <Animated.View
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={[
            styles.panel,
            props.style,
            { transform: [{ translateY: Animated.multiply(position, height || OFF_SCREEN) }] },
          ]}
          testID={props.testID}
          {...swipe.panHandlers}
        >
          {children}
        </Animated.View>
      </View>
    </Cover>
  );
}

function Backdrop({ label, testID, onPress }: { label: string; testID: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      testID={testID}
      onPress={onPress}
      style={[StyleSheet.absoluteFill, { backgroundColor: useAppTheme().colors.backdrop }]}
    />
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  panel: { backgroundColor: COLORS.WHITE },
});
