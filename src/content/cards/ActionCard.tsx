import { StyleSheet } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { Text } from '#/design/kit';
import { ScalableImage } from '#/design/ScalableImage';
import { CARD_TEXT_STYLES } from '#/design/tokens/surfaces';
import { BodyLarge } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { runKnownAction } from '../elements/runAction';
import { makeTestID } from '../home/sectionFrame';
import { cardStyles } from './cardStyles';
import { UltraCompactCard } from './UltraCompactCard';

export interface ActionCardProps {
  imageUrl?: string;
  body?: string;
  buttonLabel?: string;
  buttonAction?: DataDrivenAction;
  /** Takes the action's place. */
  buttonOnPress?: () => void;
  /** The reason why the card is shown. */
  justifier?: string;
  analyticsInfo?: AnalyticsInfo;
  isFirst?: boolean;
  testID?: string;
}

const PICTURE_SIZE = 96;

/** A framed card with one large button. */
export function ActionCard({
  imageUrl,
  body,
  buttonLabel,
  justifier,
  isFirst = false,
  testID,
  ...props
}: ActionCardProps) {
  const { buttonOnPress = () => runKnownAction(props.buttonAction) } = props;
  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={props.analyticsInfo}>
      <UltraCompactCard testID={testID} style={[cardStyles.fullWidth, styles.card, !isFirst && cardStyles.distance]}>
        {imageUrl ? (
          <ScalableImage
            source={imageUrl}
            width={PICTURE_SIZE}
            height={PICTURE_SIZE}
            priority={isFirst ? 'high' : 'normal'}
          />
        ) : null}
        {body ? <BodyLarge emphasis="medium">{body}</BodyLarge> : null}
        {buttonLabel ? (
          <PrimaryButton onPress={buttonOnPress} testID={makeTestID(testID, 'Button')}>
            {buttonLabel}
          </PrimaryButton>
        ) : null}
        {justifier ? <Text style={CARD_TEXT_STYLES.justifierText}>{justifier}</Text> : null}
      </UltraCompactCard>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 12, padding: 16 },
});
