import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { useAppDrawerStatus } from '#/navigation/appDrawerStatus';

import { FAB, FONT_MULTIPLIER } from '../kit';
import { Floating } from '../modal/Floating';
import { motionDuration } from '../motion';
import { COLORS } from '../tokens/colors';
import { useFabStyles } from './fabStyles';
import { useFabFocus } from './useFabFocus';

interface Props {
  /** Whether the page under the button stands below its top: then the button shrinks to its icon. */
  hasScrolled: boolean;
  label: string;
  onPress: () => void;
  hideFAB?: boolean;
}

const RESIZE_DURATION = 100;
const WIDTHS = { inputRange: [0, 1], outputRange: [75, 175] };

/** The "plus" button of a tab. */
export function SingleFab({ hasScrolled, label, onPress, hideFAB = false }: Props) {
  const { singleFab, fabButtonClosed } = useFabStyles();
  const { isOpen: isDrawerOpen } = useAppDrawerStatus();
  const isExpanded = !isDrawerOpen && !hasScrolled;
  const { progress, isResizing } = useResizing(isExpanded);
  const isInFront = useFabFocus();
  if (hideFAB) return null;

  const isLabelled = isExpanded || isResizing;
  return (
    <Floating isShown={isInFront}>
      {/* The kit animates its button on the phone's own side, where widths can't be. */}
      <Animated.View style={[singleFab, { maxWidth: progress.interpolate(WIDTHS) }]}>
        <FAB
          icon="plus"
          label={isLabelled ? label : undefined}
          uppercase={false}
          labelMaxFontSizeMultiplier={FONT_MULTIPLIER}
          accessibilityLabel={label}
          // In the button's own colour, icon and label are out of sight while the width changes.
          color={isResizing ? COLORS.ZRV_ORANGE : COLORS.WHITE}
          disabled={isDrawerOpen}
          style={[fabButtonClosed, isLabelled && { paddingTop: 4 }]}
          onPress={onPress}
          testID="SingleFab"
        />
      </Animated.View>
    </Floating>
  );
}

/** Moves between 0 (the icon alone) and 1 (with its label). */
function useResizing(isExpanded: boolean) {
  const [progress] = useState(() => new Animated.Value(1));
  const [settledAs, setSettledAs] = useState<boolean>();

  useEffect(() => {
    const resizing = Animated.timing(progress, {
      toValue: isExpanded ? 1 : 0,
      duration: motionDuration(RESIZE_DURATION),
      easing: Easing.linear,
      useNativeDriver: false,
    });
    resizing.start(({ finished }) => finished && setSettledAs(isExpanded));
    return () => resizing.stop();
  }, [isExpanded, progress]);

  return { progress, isResizing: settledAs !== isExpanded };
}
