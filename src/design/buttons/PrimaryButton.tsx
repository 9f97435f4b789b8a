import type { ComponentProps, ReactNode } from 'react';
import {
  StyleSheet,
  type FlexAlignType,
  type GestureResponderEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { logAnalyticsInfoEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';

import { hapticService } from '../hapticService';
import { ActivityIndicator, Button, FONT_MULTIPLIER } from '../kit';
import { scaledTextStyle } from '../scaledTextStyle';
import { useAppTheme } from '../theme';
import { TEXT_STYLES } from '../tokens/textStyles';

type KitButtonProps = ComponentProps<typeof Button>;

export interface PrimaryButtonProps extends Omit<KitButtonProps, 'children' | 'mode' | 'style'> {
  children?: ReactNode;
  styleVariant?: 'contained' | 'outlined' | 'text';
  fullWidth?: boolean;
  minWidth?: number;
  alignSelf?: 'auto' | FlexAlignType;
  enableHaptic?: boolean;
  /** Makes each press log a click event. */
  analytics?: AnalyticsInfo;
  style?: StyleProp<ViewStyle>;
}

/** Stands in for the kit's own spinner, which has no name for screen readers. */
function drawSpinner({ size, color }: { size: number; color: string }) {
  return <ActivityIndicator size={size} color={color} />;
}

/** The app's main button. Any property of the kit's button can be given too and wins over the settings here. */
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
  ...kitProps
}: PrimaryButtonProps) {
  const { colors } = useAppTheme();
  const accent = buttonColor ?? colors.primary;
  const isFilled = styleVariant === 'contained';

  const press = (event: GestureResponderEvent) => {
    if (enableHaptic) hapticService.light();
    if (analytics) logAnalyticsInfoEvent(analytics, 'Click', { test_id: testID });
    onPress?.(event);
  };

  return (
    <Button
      mode={styleVariant}
      dark
      uppercase={false}
      buttonColor={isFilled ? accent : undefined}
      textColor={isFilled ? undefined : accent}
      icon={loading ? drawSpinner : icon}
      testID={testID}
      onPress={press}
      maxFontSizeMultiplier={FONT_MULTIPLIER}
      hitSlop={4}
      style={[
        styles.button,
        { minWidth, alignSelf },
        fullWidth && styles.fullWidth,
        kitProps.disabled && styles.flat,
        styleVariant === 'outlined' && { borderWidth: 1, borderColor: kitProps.disabled ? colors.disabled : accent },
        style,
      ]}
      contentStyle={[styles.content, contentStyle]}
      labelStyle={scaledTextStyle([TEXT_STYLES.LABEL_LARGE, !icon && !loading && styles.wideLabel, labelStyle])}
      {...kitProps}
    >
      {children}
    </Button>
  );
}

const styles = StyleSheet.create({
  button: { borderRadius: 38 },
  fullWidth: { width: '100%' },
  flat: { elevation: 0 },
  content: { marginVertical: 2 },
  wideLabel: { flexGrow: 1 },
});
