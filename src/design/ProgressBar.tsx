import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';

import { ProgressBar as KitProgressBar } from './kit';
import { COLORS } from './tokens/colors';

interface EstimateProps {
  itemsCompleted?: number;
  estimatedItemsToComplete?: number;
  /** Ends of the range that the estimate moves in. */
  minProgress?: number;
  maxProgress?: number;
}

export interface ProgressBarProps extends EstimateProps {
  /** "determinate" shows `progress`; anything else estimates it from the number of items done. */
  type?: string;
  progress?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  analyticsInfo?: AnalyticsInfo;
}

/**
 * Progress towards an end that is only guessed at: 95 % of the range once the expected number of items is done, then
 * ever closer to the upper end without reaching it.
 */
function estimateProgress({
  itemsCompleted = 0,
  estimatedItemsToComplete = 12,
  minProgress = 0,
  maxProgress = 1,
}: EstimateProps) {
  const range = maxProgress - minProgress;
  if (range <= 0 || itemsCompleted <= 0) return minProgress;
  if (estimatedItemsToComplete <= 0) return maxProgress;

  const ratio = itemsCompleted / estimatedItemsToComplete;
  const share = ratio < 1 ? 0.95 * ratio ** 0.4 : 0.95 + 0.05 * (1 - 1 / (1 + (ratio - 1) / 3));
  return minProgress + share * range;
}

export function ProgressBar({
  type,
  progress,
  color = COLORS.GREEN,
  style,
  testID,
  analyticsInfo,
  ...estimate
}: ProgressBarProps) {
  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analyticsInfo}>
      <View>
        <KitProgressBar
          accessibilityLabel="Progress"
          progress={type === 'determinate' ? progress : estimateProgress(estimate)}
          color={color}
          style={[styles.bar, style]}
          testID={testID}
        />
      </View>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: COLORS.LIGHTEST_GRAY, borderRadius: 72, marginVertical: 16 },
});
