import { StyleSheet, View } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { BodyLarge } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { runAction } from '../elements/runAction';

export interface SubtitleRowProps {
  subtitle?: string;
  isCentered?: boolean;
  action?: DataDrivenAction;
  analyticsInfo?: AnalyticsInfo;
  testID?: string;
}

export function SubtitleRow({ subtitle, isCentered = false, action, analyticsInfo, testID }: SubtitleRowProps) {
  const asButton = {
    accessibilityRole: 'button',
    onPress: () => runAction(action),
    testID: 'subtitle-action',
  } as const;
  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analyticsInfo}>
      <View testID={testID}>
        <BodyLarge emphasis="medium" style={isCentered && styles.centred} {...(action && asButton)}>
          {subtitle}
        </BodyLarge>
      </View>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const styles = StyleSheet.create({ centred: { width: '100%', textAlign: 'center' } });
