import type { ComponentProps, ReactNode } from 'react';
import type { FlexAlignType, GestureResponderEvent, StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';

import { logAnalyticsInfoEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { hapticService } from '#/design/hapticService';
import { ActivityIndicator, Button, FONT_MULTIPLIER } from '#/design/kit';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { useAppTheme } from '#/design/theme';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

type KitButtonProps = ComponentProps<typeof Button>;

export type PrimaryButtonProps = Omit<KitButtonProps, 'children' | 'mode' | 'style'> & {
  children?: ReactNode;
  styleVariant?: 'contained' | 'outlined' | 'text';
  fullWidth?: boolean;
  minWidth?: number;
  alignSelf?: 'auto' | FlexAlignType;
  enableHaptic?: boolean;
  /** Makes each press log a click event. */
  analytics?: AnalyticsInfo;
  style?: StyleProp<ViewStyle>;
};

/** Stands in for the kit's own spinner, which has no name for screen readers. */
const drawSpinner = ({ size, color }: { size: number; color: string }) => (
  <ActivityIndicator size={size} color={color} />
);

/** The app's main button. Any property of the kit's button can be given too and wins over the settings here. */
export const PrimaryButton = ({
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
}: PrimaryButtonProps) => {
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
};

const styles = StyleSheet.create({
  button: { borderRadius: 38 },
  fullWidth: { width: '100%' },
  flat: { elevation: 0 },
  content: { marginVertical: 2 },
  wideLabel: { flexGrow: 1 },
});
