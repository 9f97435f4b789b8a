import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { BodyLarge, TitleMedium } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { runAction } from '../elements/runAction';
import { makeTestID } from '../home/sectionFrame';
import { cardStyles } from './cardStyles';
import { PressableCard } from './PressableCard';
import { UltraCompactCard } from './UltraCompactCard';

export interface CompactCardProps {
  title?: string;
  body?: string;
  titleStyle?: StyleProp<TextStyle>;
  action?: DataDrivenAction;
  analyticsInfo?: AnalyticsInfo;
  isFirst?: boolean;
  testID?: string;
}

/** One or two lines that lead somewhere. */
export function CompactCard({
  title,
  body,
  titleStyle,
  action,
  analyticsInfo,
  isFirst = false,
  testID,
}: CompactCardProps) {
  const { colors } = useAppTheme();
  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analyticsInfo}>
      <UltraCompactCard testID={testID} style={!isFirst && cardStyles.distance}>
        <PressableCard
          onPress={action && (() => runAction(action))}
          contentStyle={styles.row}
          testID={makeTestID(testID, 'Button')}
        >
          <View style={styles.texts}>
            <TitleMedium emphasis="primary" style={titleStyle}>{title}</TitleMedium>
            {body ? <BodyLarge emphasis="medium">{body}</BodyLarge> : null}
          </View>
          <MaterialCommunityIcon name="chevron-right" size={24} color={colors.icon} />
        </PressableCard>
      </UltraCompactCard>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 15 },
  texts: { flex: 1 },
});
