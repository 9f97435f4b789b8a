import type { ReactNode } from 'react';
import { TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native';

interface Props {
  children: ReactNode;
  /** Buttons of the card's own, under its content. */
  buttons?: ReactNode;
  onPress?: () => void;
  disabled?: boolean;
  /** How far a press dims the card; 1 shows nothing. */
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * A card that can be pressed anywhere. Screen readers pass over all that lies inside a button, so to them only the
 * content is one: what they press there reaches the card, and the card's own buttons stay within reach.
 */
export function PressableCard({
  children,
  buttons,
  onPress,
  disabled = false,
  style,
  contentStyle,
  ...touchable
}: Props) {
  const asButton = {
    accessible: true,
    focusable: !disabled,
    role: 'button',
    'aria-disabled': disabled,
    accessibilityActions: [{ name: 'activate' }],
    onAccessibilityAction: () => !disabled && onPress?.(),
  } as const;

  return (
    <TouchableOpacity
      {...touchable}
      accessible={false}
      focusable={false}
      disabled={disabled || !onPress}
      style={style}
      onPress={onPress}
    >
      <View {...(onPress && asButton)} style={contentStyle}>
        {children}
      </View>
      {buttons}
    </TouchableOpacity>
  );
}
