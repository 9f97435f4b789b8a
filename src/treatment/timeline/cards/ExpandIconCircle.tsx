import { Pressable, StyleSheet } from 'react-native';

import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';

import { DisabledOverlay, PressedOverlay } from '../kit/overlays';
import { CARD_SHADOW } from './TreatmentSetCard';

interface Props {
  expanded?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  /** What it opens and closes, for screen readers. */
  accessibilityLabel?: string;
}

/** Opens and closes a card. */
export function ExpandIconCircle({ expanded = false, disabled = false, onPress, accessibilityLabel = 'Details' }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      aria-expanded={expanded}
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={[styles.circle, expanded && styles.expanded]}
      testID="ExpandIconCircle"
    >
      {({ pressed }) => (
        <>
          <IconByKey iconKey={expanded ? 'chevron-up' : 'chevron-down'} size={16} color={COLORS.ZRV_ORANGE} />
          {disabled ? <DisabledOverlay borderRadius={ROUND} /> : null}
          {pressed ? <PressedOverlay borderRadius={ROUND} /> : null}
        </>
      )}
    </Pressable>
  );
}

const ROUND = 9999;

const styles = StyleSheet.create({
  circle: { padding: 10, borderRadius: ROUND, backgroundColor: COLORS.GRAY_100 },
  expanded: { backgroundColor: COLORS.WHITE, boxShadow: CARD_SHADOW },
});
