import { StyleSheet, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Text } from '#/design/kit';
import { COLORS } from '#/design/tokens/colors';
import { LabelLarge } from '#/design/typography';
import { CachedImage } from '#/platform/imageView';

import { PressableCard } from '../cards/PressableCard';
import { makeTestID } from '../home/sectionFrame';
import type { StepCardProps } from './StepCard';
import { executeStepCardAction, useStepCardTextStyles, useStepCardStyles, type StepCardUI } from './stepCardUI';

const TEXT_SIZES = { titleSize: 16, subtitleSize: 16 };

/** A step that is one big button. Once done, it shows no more than its title. */
export function SimpleStepCard({ stepCardUI, isFirstStep, testID }: StepCardProps) {
  const { status, isDisabled, simpleAction, analytics } = stepCardUI;
  const frame = useStepCardStyles({ isFirst: isFirstStep, isDisabled });
  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={analytics}>
      <PressableCard
        onPress={() => void executeStepCardAction({ isDisabled, action: simpleAction }).catch(trackError)}
        style={frame}
        contentStyle={styles.row}
        testID={makeTestID(testID, 'Button')}
      >
        {status === 'completed' ? <CompletedStep {...stepCardUI} /> : null}
        {status === 'unstarted' ? <UnstartedStep {...stepCardUI} /> : null}
      </PressableCard>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

function CompletedStep({ content }: Partial<StepCardUI>) {
  const textStyles = useStepCardTextStyles(TEXT_SIZES);
  return (
    <>
      <MaterialCommunityIcon name="check-circle" size={20} color={COLORS.GREEN} />
      <Text style={[textStyles.title, styles.texts]}>{content?.title}</Text>
    </>
  );
}

function UnstartedStep({ content = {}, callToAction = content.callToAction }: Partial<StepCardUI>) {
  const { title, description, justifier, iconUrl } = content;
  const textStyles = useStepCardTextStyles(TEXT_SIZES);
  return (
    <>
      <View style={styles.texts}>
        <Text style={textStyles.title}>{title}</Text>
        {description ? <Text style={textStyles.description}>{description}</Text> : null}
        {callToAction ? (
          <LabelLarge emphasis="primary" style={styles.callToAction}>
            {callToAction}
          </LabelLarge>
        ) : null}
        {justifier ? <Text style={textStyles.justifier}>{justifier}</Text> : null}
      </View>
      {iconUrl ? <CachedImage source={iconUrl} contentFit="contain" style={styles.icon} /> : null}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1 },
  callToAction: { marginTop: 12 },
  icon: { width: 48, height: 48 },
});
