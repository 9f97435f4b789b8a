import { StyleSheet, TouchableOpacity, View } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { Text } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { cardWidth, SURFACE_TEXT_STYLES } from '#/design/tokens/surfaces';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { runAction } from '../elements/runAction';
import { makeTestID } from '../home/sectionFrame';
import { cardStyles } from './cardStyles';

export interface CircleHighlightTextProps {
  title?: string;
  subtitle?: string;
  circleColor?: string;
  action?: DataDrivenAction;
  analyticsInfo?: AnalyticsInfo;
  isFirst?: boolean;
  testID?: string;
}

/** A number, or another short text, in a ring. */
export function CircleHighlightText({
  title,
  subtitle,
  action,
  isFirst = false,
  testID,
  ...props
}: CircleHighlightTextProps) {
  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={props.analyticsInfo}>
      <View testID={testID} style={[styles.block, !isFirst && cardStyles.distance]}>
        <TouchableOpacity
          accessibilityRole={action && 'button'}
          disabled={!action}
          style={[styles.ring, { borderColor: props.circleColor ?? COLORS.BLACK }]}
          onPress={() => runAction(action)}
          testID={makeTestID(testID, 'Button')}
        >
          <Text style={[SURFACE_TEXT_STYLES.treatmentStepsNumber, styles.text]}>{title}</Text>
          <Text style={[SURFACE_TEXT_STYLES.treatmentCaptionText, styles.text]}>{subtitle}</Text>
        </TouchableOpacity>
      </View>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  // Longer texts stretch it.
  ring: {
    minWidth: cardWidth / 2,
    maxWidth: cardWidth * 0.75,
    minHeight: cardWidth / 2,
    paddingVertical: 20,
    // Leaves enlarged short texts room before the ring becomes an oval.
    paddingHorizontal: 10,
    borderRadius: cardWidth / 4,
    borderWidth: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { textAlign: 'center' },
});
