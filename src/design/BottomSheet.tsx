import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, PanResponder, Pressable, StyleSheet, View } from 'react-native';

import { onBackKey } from '#/platform/backKey';

import { MaterialCommunityIcon } from './icons/fonts';
import { Button, FONT_MULTIPLIER, Portal } from './kit';
import { motionDuration } from './motion';
import { scaledTextStyle } from './scaledTextStyle';
import { useAppTheme } from './theme';
import { COLORS } from './tokens/colors';
import { TEXT_STYLES } from './tokens/textStyles';

export interface BottomSheetMenuItem {
  identifier: string;
  label: string;
  /** Glyph of the main icon font. */
  icon: string;
  callback?: () => void;
  testID?: string;
}

interface Props {
  menuItems: BottomSheetMenuItem[];
  visible: boolean;
  /** Asks the caller, with false, to hide the sheet. */
  setVisibility: (visible: boolean) => void;
  /** Called once the sheet has gone; the place to open another system screen from. */
  hideCallback?: () => void;
}

const SLIDE_DURATION = 250;
const SWIPE_TO_CLOSE = 25;
/** How far down the panel waits until its own height is known. */
const OFF_SCREEN = 1000;

/** A menu that slides up from the bottom edge. */
export function BottomSheet({ menuItems, visible, setVisibility, hideCallback }: Props) {
  const [isOnScreen, setIsOnScreen] = useState(visible);
  const [height, setHeight] = useState(0);
  const [position] = useState(() => new Animated.Value(1));

  if (visible && !isOnScreen) setIsOnScreen(true);

  const close = () => setVisibility(false);

  const finishHiding = useEffectEvent(() => {
    setIsOnScreen(false);
    hideCallback?.();
  });

  useEffect(() => {
    if (!isOnScreen) return;
    const slide = Animated.timing(position, {
      toValue: visible ? 0 : 1,
      duration: motionDuration(SLIDE_DURATION),
      useNativeDriver: true,
    });
    slide.start(({ finished }) => {
      if (finished && !visible) finishHiding();
    });
    return () => slide.stop();
  }, [visible, isOnScreen, position]);

  const closeOnBackKey = useEffectEvent(() => {
    close();
    return true;
  });

  useEffect(() => (visible ? onBackKey(() => closeOnBackKey()) : undefined), [visible]);

  if (!isOnScreen) return null;

  const swipe = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dy }) => dy > SWIPE_TO_CLOSE,
    onPanResponderGrant: close,
  });

  return (
    <Portal>
      <View accessibilityViewIsModal style={styles.screen} pointerEvents="box-none">
        {visible ? <Backdrop onPress={close} /> : null}
        <Animated.View
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={[styles.panel, { transform: [{ translateY: Animated.multiply(position, height || OFF_SCREEN) }] }]}
          {...swipe.panHandlers}
        >
          {menuItems.map(({ identifier, callback, ...row }) => (
            <SheetRow
              key={identifier}
              {...row}
              onPress={() => {
                callback?.();
                close();
              }}
            />
          ))}
          <SheetRow label="Cancel" testID="BottomSheetCancel" onPress={close} />
        </Animated.View>
      </View>
    </Portal>
  );
}

function Backdrop({ onPress }: { onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Close menu"
      testID="BottomSheetBackdrop"
      onPress={onPress}
      style={[StyleSheet.absoluteFill, { backgroundColor: useAppTheme().colors.backdrop }]}
    />
  );
}

interface RowProps {
  label: string;
  icon?: string;
  testID?: string;
  onPress: () => void;
}

function SheetRow({ label, icon, testID, onPress }: RowProps) {
  return (
    <Button
      uppercase={false}
      textColor={useAppTheme().colors.textOnSurfaceMediumEmphasisBlack}
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      icon={icon ? () => <MaterialCommunityIcon name={icon} size={24} color={COLORS.BLACK_60} /> : undefined}
      testID={testID}
      onPress={onPress}
      style={styles.row}
      contentStyle={[styles.rowContent, !icon && styles.centeredContent]}
      labelStyle={scaledTextStyle([styles.label, Boolean(icon) && styles.labelBesideIcon])}
    >
      {label}
    </Button>
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  panel: { backgroundColor: COLORS.WHITE, borderRadius: 10, paddingVertical: 20 },
  row: { margin: 0, padding: 0 },
  rowContent: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    width: '100%',
    paddingHorizontal: 20,
    paddingVertical: 15,
  },
  centeredContent: { justifyContent: 'center' },
  label: {
    ...TEXT_STYLES.BODY_LARGE,
    fontWeight: '700',
    color: COLORS.BLACK_60,
    marginHorizontal: 0,
    marginVertical: 0,
  },
  labelBesideIcon: { marginLeft: 34 },
});
