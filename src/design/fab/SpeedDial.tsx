import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { MaterialCommunityIcon } from '../icons/fonts';
import { FAB } from '../kit';
import { Cover } from '../modal/Cover';
import { Floating } from '../modal/Floating';
import { motionDuration } from '../motion';
import { FAB_MARGIN } from '../page/fab';
import { COLORS } from '../tokens/colors';
import { RADIUS, SPACING } from '../tokens/spacing';
import { LabelLarge } from '../typography';
import type { FabMenuItem } from './fabMenuItems';
import { useFabStyles } from './fabStyles';

interface Props {
  isShown: boolean;
  items: readonly FabMenuItem[];
  isOpen: boolean;
  /** Asks to open or close. */
  onChange: (isOpen: boolean) => void;
  onChoose: (item: FabMenuItem) => void;
}

/** A floating button that unfolds into further ones. The kit's own leaves screen readers in the dark. */
export function SpeedDial({ isShown, items, isOpen, onChange, onChoose }: Props) {
  const { multipleFab, multipleFabAction, fabButtonOpen, fabButtonClosed } = useFabStyles();
  const { bottom } = useSafeAreaInsets();
  const close = () => onChange(false);
  const place = [multipleFab, styles.group, { paddingBottom: bottom + FAB_MARGIN }];

  function choose(item: FabMenuItem) {
    onChoose(item);
    close();
  }

  return (
    <>
      <Floating isShown={isShown}>
        <View style={place}>
          <FAB
            icon="plus"
            color={COLORS.WHITE}
            accessibilityLabel="Add something"
            style={fabButtonClosed}
            onPress={() => onChange(true)}
            testID="MultipleFab"
          />
        </View>
      </Floating>
      {isOpen ? (
        <Cover onBackKey={close}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Close menu"
            style={[StyleSheet.absoluteFill, styles.backdrop]}
            onPress={close}
          />
          <View style={place}>
            <Entries items={items} onChoose={choose} iconStyle={multipleFabAction} />
            {/* Lies on the one that has opened the menu. */}
            <FAB
              icon="close"
              color={COLORS.WHITE}
              accessibilityLabel="Close"
              style={fabButtonOpen}
              onPress={close}
              testID="MultipleFabClose"
            />
          </View>
        </Cover>
      ) : null}
    </>
  );
}

interface EntriesProps extends Pick<Props, 'items' | 'onChoose'> {
  iconStyle: ViewStyle;
}

function Entries({ items, onChoose, iconStyle }: EntriesProps) {
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const unfolding = Animated.timing(progress, { toValue: 1, duration: motionDuration(150), useNativeDriver: true });
    unfolding.start();
    return () => unfolding.stop();
  }, [progress]);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [24, 0] });
  return (
    <Animated.View style={[styles.entries, { opacity: progress, transform: [{ translateY }] }]}>
      {items.map((item) => (
        <Pressable
          key={item.label}
          accessibilityRole="button"
          style={styles.entry}
          onPress={() => onChoose(item)}
          testID={item.testID}
        >
          <LabelLarge style={styles.label}>{item.label}</LabelLarge>
          <View style={[styles.icon, iconStyle]}>
            <MaterialCommunityIcon name={item.icon} size={24} color={COLORS.WHITE} />
          </View>
        </Pressable>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.25)' },
  group: { alignItems: 'flex-end', paddingRight: FAB_MARGIN, pointerEvents: 'box-none' },
  entries: { marginBottom: SPACING.SMALL },
  // The icons stand over the middle of the main button.
  entry: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', minHeight: 56, paddingRight: 8 },
  label: {
    overflow: 'hidden',
    marginRight: SPACING.SMALL,
    padding: 8,
    borderRadius: RADIUS.STANDARD,
    backgroundColor: COLORS.WHITE,
  },
  icon: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40, borderRadius: 20 },
});
