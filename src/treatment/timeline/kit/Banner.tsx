import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';
import { Label, Paragraph } from '#/design/typography';

import { DisabledOverlay, PressedOverlay } from './overlays';
import { Title } from './Title';

export interface BannerProps {
  /** What stands at the right: nothing, a close icon, or a button. */
  mode?: 'simple' | 'icon' | 'button';
  spacing?: 'standard' | 'compact';
  variant?: 'info' | 'warning';
  showIcon?: boolean;
  title?: string;
  description?: string;
  /** Without it there is no button. */
  buttonLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
  onActionPress?: () => void;
  /** Of the close icon or the button. */
  disabled?: boolean;
}

const VARIANTS = {
  info: { background: COLORS.GRAY_100, button: COLORS.GRAY_300, iconKey: 'information' },
  warning: { background: COLORS.YELLOW_50, button: COLORS.YELLOW_100, iconKey: 'alert' },
};

const SPACINGS = {
  standard: {
    title: 'medium',
    description: 'small',
    label: 'small',
    button: { paddingVertical: 10, paddingHorizontal: 12 },
  },
  compact: { title: 'small', description: 'xSmall', label: 'xSmall', button: { paddingVertical: 6, paddingHorizontal: 8 } },
} as const;

/** Tells something about what it stands on, and may offer to do something about it. */
export function Banner({
  mode = 'simple',
  spacing = 'standard',
  variant = 'info',
  showIcon = false,
  ...props
}: BannerProps) {
  const { title, description, buttonLabel, containerStyle } = props;
  const { background, iconKey } = VARIANTS[variant];
  const sizes = SPACINGS[spacing];
  return (
    <View style={[styles.box, { backgroundColor: background }, containerStyle]}>
      <View style={[styles.left, showIcon && styles.leftWithIcon]}>
        {showIcon ? <IconByKey iconKey={iconKey} size={20} color={COLORS.BLACK_87} /> : null}
        <View style={styles.texts}>
          {title ? (
            <Title size={sizes.title} emphasis="high">
              {title}
            </Title>
          ) : null}
          {description ? (
            <Paragraph size={sizes.description} emphasis="high">
              {description}
            </Paragraph>
          ) : null}
        </View>
      </View>
      {mode === 'icon' ? <CloseControl {...props} /> : null}
      {mode === 'button' && buttonLabel ? <Pill {...props} spacing={spacing} variant={variant} /> : null}
    </View>
  );
}

function CloseControl({ onActionPress, disabled }: BannerProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Close"
      disabled={disabled}
      hitSlop={16}
      onPress={onActionPress}
      style={styles.control}
      testID="BannerCloseButton"
    >
      {({ pressed }) => (
        <>
          <IconByKey iconKey="close" size={16} color={COLORS.DARK_GRAY} />
          {disabled ? <DisabledOverlay /> : null}
          {pressed ? <PressedOverlay /> : null}
        </>
      )}
    </Pressable>
  );
}

function Pill({
  buttonLabel,
  onActionPress,
  disabled,
  ...look
}: BannerProps & Required<Pick<BannerProps, 'spacing' | 'variant'>>) {
  const { label, button } = SPACINGS[look.spacing];
  return (
    <Pressable
      accessibilityRole="button"
      disabled={disabled}
      hitSlop={12}
      onPress={onActionPress}
      style={[styles.control, styles.pill, button, { backgroundColor: VARIANTS[look.variant].button }]}
      testID="BannerButton"
    >
      {({ pressed }) => (
        <>
          <Label size={label} emphasis="high" style={styles.pillText}>
            {buttonLabel}
          </Label>
          {disabled ? <DisabledOverlay borderRadius={ROUND} /> : null}
          {pressed ? <PressedOverlay borderRadius={ROUND} /> : null}
        </>
      )}
    </Pressable>
  );
}

const ROUND = 9999;

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    width: '100%',
    padding: 8,
    borderRadius: 8,
  },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 8 },
  leftWithIcon: { paddingLeft: 4 },
  texts: { flexShrink: 1 },
  control: { marginRight: 4 },
  pill: { maxWidth: '50%', borderRadius: ROUND },
  pillText: { textAlign: 'center' },
});
