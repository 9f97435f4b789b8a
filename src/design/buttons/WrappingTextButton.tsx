import type { ReactNode } from 'react';
import {
  StyleSheet,
  TouchableOpacity,
  type FlexAlignType,
  type GestureResponderEvent,
  type StyleProp,
  type TextStyle,
  type TouchableOpacityProps,
} from 'react-native';

import { logAnalyticsInfoEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';

import { Text } from '../kit';
import { useAppTheme } from '../theme';
import { TEXT_STYLES } from '../tokens/textStyles';

interface Props extends TouchableOpacityProps {
  children?: ReactNode;
  buttonColor?: string;
  fullWidth?: boolean;
  minWidth?: number;
  alignSelf?: 'auto' | FlexAlignType;
  labelStyle?: StyleProp<TextStyle>;
  maxFontSizeMultiplier?: number;
  /** Makes each press log a click event. */
  analytics?: AnalyticsInfo;
}

/** A text button whose label wraps onto further lines. */
export function WrappingTextButton({
  children,
  buttonColor,
  fullWidth,
  minWidth = 180,
  alignSelf = 'center',
  style,
  labelStyle,
  maxFontSizeMultiplier,
  analytics,
  testID,
  onPress,
  ...touchableProps
}: Props) {
  const { colors } = useAppTheme();

  const press = (event: GestureResponderEvent) => {
    if (analytics) logAnalyticsInfoEvent(analytics, 'Click', { test_id: testID });
    onPress?.(event);
  };

  return (
    <TouchableOpacity
      accessibilityRole="button"
      hitSlop={12}
      testID={testID}
      onPress={press}
      style={[styles.button, { minWidth, alignSelf }, fullWidth && styles.fullWidth, style]}
      {...touchableProps}
    >
      <Text
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        style={[TEXT_STYLES.LABEL_LARGE, styles.label, { color: buttonColor ?? colors.primary }, labelStyle]}
      >
        {children}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { borderRadius: 38 },
  fullWidth: { width: '100%' },
  label: { textAlign: 'center' },
});
