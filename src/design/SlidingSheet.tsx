import { useState, type ReactNode } from 'react';
import { Animated, PanResponder, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Backdrop } from './modal/Backdrop';
import { Cover } from './modal/Cover';
import { usePresence } from './modal/usePresence';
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
  const { onShown, onHidden } = props;
  const { isOnScreen, presence } = usePresence(visible, { duration: SLIDE_DURATION, onShown, onHidden });
  const [height, setHeight] = useState(0);
  if (!isOnScreen) return null;

  const swipe = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dy }) => dy > SWIPE_TO_CLOSE,
    onPanResponderGrant: onClose,
  });

  return (
    <Cover isOpen={visible} onBackKey={onClose}>
      <View style={styles.screen}>
        <Backdrop presence={presence} label={backdropLabel} testID={`${props.testID}Backdrop`} onPress={onBackdropPress} />
        <Animated.View
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={[
            styles.panel,
            props.style,
            { transform: [{ translateY: presence.interpolate({ inputRange: [0, 1], outputRange: [height || OFF_SCREEN, 0] }) }] },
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

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  panel: { backgroundColor: COLORS.WHITE },
});
