import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { COLORS } from '#/design/tokens/colors';

import { AnimatedButtonLabel } from './AnimatedButtonLabel';

export interface AiAgentTriggerButtonUIProps {
  label: string;
  /** The ground that the button stands on: "primary-inverse" is for coloured ones. */
  variant?: 'primary-inverse' | 'secondary' | 'pill-secondary';
  /** Lets a band of colour sweep across the label, once. */
  triggerAnimation: boolean;
  onPress?: () => void;
  /** Wins over the button's own. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const BACKGROUNDS = {
  'primary-inverse': { normal: COLORS.WHITE, pressed: COLORS.ZRV_LIGHT_CREAM },
  secondary: { normal: COLORS.ZRV_LIGHT_CREAM, pressed: COLORS.DARK_CREAM },
  'pill-secondary': { normal: COLORS.BLACK_06, pressed: COLORS.BLACK_12 },
};

/** How a button looks that opens an assistant. */
export function AiAgentTriggerButtonUI({
  label,
  variant = 'secondary',
  triggerAnimation,
  onPress,
  style,
  testID = 'AiAgentTriggerButton',
}: AiAgentTriggerButtonUIProps) {
  const { normal, pressed } = BACKGROUNDS[variant];
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={4}
      onPress={onPress}
      testID={testID}
      style={(state) => [styles.button, { backgroundColor: state.pressed ? pressed : normal }, style]}
    >
      <AnimatedButtonLabel label={label} triggerAnimation={triggerAnimation} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    borderRadius: 9999,
    overflow: 'hidden',
    padding: 12,
    paddingRight: 15,
  },
});
