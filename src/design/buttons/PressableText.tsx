/*
 * Makes a piece of text pressable, in the theme's primary colour unless textStyle says otherwise,
 * and can log its presses.
 */
import type { ReactNode } from 'react';
import { Pressable, type GestureResponderEvent, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { logAnalyticsInfoEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';

import { Text } from '../kit';
import { useAppTheme } from '../theme';
import { TEXT_STYLES } from '../tokens/textStyles';

interface Props {
  children?: ReactNode;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
  /** Makes each press log a click event. */
  analytics?: AnalyticsInfo;
}

export function PressableText({ children, onPress, disabled, containerStyle, textStyle, testID, analytics }: Props) {
  const { colors } = useAppTheme();

  // Logs before the caller's handler runs, so an error thrown there doesn't lose the event. A
  // press is logged even without a handler, but not while disabled, since Pressable then doesn't
  // call this.
  const press = (event: GestureResponderEvent) => {
    if (analytics) logAnalyticsInfoEvent(analytics, 'Click');
    onPress?.(event);
  };

  // Pressed and disabled look the same, at half opacity; an opacity in containerStyle overrides
  // both.
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={12}
      disabled={disabled}
      testID={testID}
      onPress={press}
      style={({ pressed }) => [{ opacity: pressed || disabled ? 0.5 : 1 }, containerStyle]}
    >
      <Text style={[TEXT_STYLES.TITLE_SMALL, { color: colors.primary }, textStyle]}>{children}</Text>
    </Pressable>
  );
}
