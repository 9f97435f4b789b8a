import { StyleSheet, View } from 'react-native';

import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Text } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';

import { ComplexStepCardButtons } from './ComplexStepCardButtons';
import type { StepCardProps } from './StepCard';
import { useStepCardTextStyles, useStepCardStyles } from './stepCardUI';

/** A step with buttons of its own. */
export function ComplexStepCard({ stepCardUI, isFirstStep, customStyles, testID }: StepCardProps) {
  const { status, isDisabled, content = {}, analytics } = stepCardUI;
  const { title, description, justifier, buttons, backgroundColor = COLORS.WHITE } = content;
  const isBordered = backgroundColor === COLORS.WHITE;
  const frame = useStepCardStyles({ isBordered, isFirst: isFirstStep, isDisabled });
  const textStyles = useStepCardTextStyles({ titleSize: 18, subtitleSize: 16 });

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analytics} viewThresholdRatio={0.75}>
      <View testID={testID} style={[frame, { backgroundColor }, customStyles]}>
        <View style={styles.row}>
          <View style={styles.texts}>
            <Text style={textStyles.title}>{title}</Text>
            {description ? <Text style={textStyles.description}>{description}</Text> : null}
          </View>
          {status === 'completed' ? <MaterialCommunityIcon name="check-circle" size={24} color={COLORS.GREEN} /> : null}
        </View>
        {buttons ? <ComplexStepCardButtons buttons={buttons} isDisabled={isDisabled} /> : null}
        {justifier ? <Text style={[textStyles.justifier, !isBordered && styles.onColor]}>{justifier}</Text> : null}
      </View>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  texts: { flex: 1 },
  // The palest gray can't be read on a colored card.
  onColor: { color: COLORS.BLACK_60 },
});
