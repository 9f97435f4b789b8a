import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { BodyLarge } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { runKnownAction } from '../elements/runAction';
import { makeTestID } from '../home/sectionFrame';
import { cardStyles } from './cardStyles';
import { PressableCard } from './PressableCard';
import { UltraCompactCard } from './UltraCompactCard';

export interface NavigationListCompactCardProps {
  title?: string;
  /** Glyph of the main icon font. */
  icon?: string;
  action?: DataDrivenAction;
  /** Called before the action. */
  onPress?: () => void;
  isDisabled?: boolean;
  /** How far a press dims the card. */
  cardActiveOpacity?: number;
  analyticsInfo?: AnalyticsInfo;
  isFirst?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** One line of a list of places to go. */
export function NavigationListCompactCard(props: NavigationListCompactCardProps) {
  const { title, icon, isDisabled = false, isFirst = false, testID } = props;
  const { colors } = useAppTheme();

  function press() {
    props.onPress?.();
    runKnownAction(props.action);
  }

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={props.analyticsInfo}>
      <UltraCompactCard
        testID={testID}
        style={[cardStyles.fullWidth, !isFirst && cardStyles.distance, isDisabled && styles.disabled, props.style]}
      >
        <PressableCard
          onPress={press}
          disabled={isDisabled}
          activeOpacity={props.cardActiveOpacity}
          contentStyle={styles.row}
          testID={makeTestID(testID, 'Button')}
        >
          {icon ? <MaterialCommunityIcon name={icon} size={20} color={colors.icon} /> : null}
          <BodyLarge style={styles.title}>{title}</BodyLarge>
          <MaterialCommunityIcon name="chevron-right" size={24} color={colors.icon} />
        </PressableCard>
      </UltraCompactCard>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.35 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 15 },
  title: { flex: 1 },
});
