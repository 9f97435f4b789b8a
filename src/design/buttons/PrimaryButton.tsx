/*
 * Wraps Button with the app's shape, widths and accent colour, and adds optional haptics and click
 * logging to the press.
 */
import { StyleSheet, type FlexAlignType, type GestureResponderEvent } from 'react-native';

import { logAnalyticsInfoEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';

import { hapticService } from '../hapticService';
import { useAppTheme } from '../theme';
import { Button, type ButtonProps } from './Button';

/**
 * The variant takes the place of Button's mode and defaults to contained, where Button itself
 * defaults to text.
 */
export interface PrimaryButtonProps extends Omit<ButtonProps, 'mode'> {
  styleVariant?: 'contained' | 'outlined' | 'text';
  fullWidth?: boolean;
  minWidth?: number;
  alignSelf?: 'auto' | FlexAlignType;
  enableHaptic?: boolean;
  /** Makes each press log a click event. */
  analytics?: AnalyticsInfo;
}

/** The app's main button. */
export function PrimaryButton({
  children,
  styleVariant = 'contained',
  buttonColor,
  fullWidth,
  minWidth = 180,
  alignSelf = 'center',
  icon,
  loading,
  enableHaptic,
  analytics,
  testID,
  onPress,
  style,
  contentStyle,
  labelStyle,
  ...buttonProps
}: PrimaryButtonProps) {
  const { colors } = useAppTheme();
  // One accent serves as the fill of a contained button and as the text colour of the others, and
  // outlines the border.
  const accent = buttonColor ?? colors.primary;
  const isFilled = styleVariant === 'contained';

  // Haptics and logging come first, so they happen even if the caller's handler throws.
  const press = (event: GestureResponderEvent) => {
    if (enableHaptic) hapticService.light();
    if (analytics) logAnalyticsInfoEvent(analytics, 'Click', { test_id: testID });
    onPress?.(event);
  };

  // The props spread last carry disabled and may carry a textColor, which then replaces the accent
  // on the label.
  return (
    <Button
      mode={styleVariant}
      buttonColor={isFilled ? accent : undefined}
      textColor={isFilled ? undefined : accent}
      icon={icon}
      loading={loading}
      testID={testID}
      onPress={press}
      hitSlop={4}
      style={[
        styles.button,
        { minWidth, alignSelf },
        fullWidth && styles.fullWidth,
        styleVariant === 'outlined' && { borderColor: buttonProps.disabled ? colors.disabled : accent },
        style,
      ]}
      contentStyle={[styles.content, contentStyle]}
      labelStyle={[!icon && !loading && styles.wideLabel, labelStyle]}
      {...buttonProps}
    >
      {children}
    </Button>
  );
}

/**
 * Button hands this radius on to its ripple. The label grows only when neither icon nor spinner
 * stands beside it.
 */
const styles = StyleSheet.create({
  button: { borderRadius: 38 },
  fullWidth: { width: '100%' },
  content: { marginVertical: 2 },
  wideLabel: { flexGrow: 1 },
});
