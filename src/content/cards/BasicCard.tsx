import { StyleSheet, View } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { FONT_MULTIPLIER, Text } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { RADIUS } from '#/design/tokens/spacing';
import { CARD_TEXT_STYLES, cardWidth, carouselCardScaleFactor } from '#/design/tokens/surfaces';
import { BodyMedium, TitleMedium } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { deviceInfo } from '#/platform/deviceInfo';
import { CachedImage } from '#/platform/imageView';

import type { CardButton } from '../elements/interfaceElement';
import { runAction } from '../elements/runAction';
import { makeTestID } from '../home/sectionFrame';
import { CardButtons } from './CardButtons';
import { cardStyles } from './cardStyles';
import { PressableCard } from './PressableCard';

export interface BasicCardProps {
  title?: string;
  body?: string;
  imageUrl?: string;
  /** The reason why the card is shown. */
  justifier?: string;
  buttons?: CardButton[];
  action?: DataDrivenAction;
  analyticsInfo?: AnalyticsInfo;
  inCarousel?: boolean;
  isFirst?: boolean;
  isLast?: boolean;
  isBeforeBookend?: boolean;
  testID?: string;
}

/** A wide picture with a few words under it. */
export function BasicCard(props: BasicCardProps) {
  const { title, body, imageUrl, justifier, action, inCarousel = false, isFirst = false } = props;
  const { colors } = useAppTheme();
  const indent = inCarousel && styles.indented;
  const frame = inCarousel
    ? [styles.carouselCard, { borderColor: colors.borderColorOnSurface }]
    : [
        !isFirst && cardStyles.distance,
        !props.isLast && (props.isBeforeBookend ? styles.beforeBookend : styles.notLast),
      ];

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={props.analyticsInfo}>
      <PressableCard
        onPress={action && (() => runAction(action))}
        buttons={
          <View style={indent}>
            <CardButtons buttons={props.buttons} atStart={HAS_LARGE_TEXT} />
            {justifier ? <Text style={CARD_TEXT_STYLES.justifierText}>{justifier}</Text> : null}
          </View>
        }
        style={frame}
        testID={makeTestID(props.testID, 'Button')}
      >
        <View style={[styles.picture, inCarousel && styles.carouselPicture]}>
          {imageUrl ? (
            <CachedImage source={imageUrl} priority={isFirst ? 'high' : 'normal'} style={StyleSheet.absoluteFill} />
          ) : null}
        </View>
        <TitleMedium style={[styles.title, indent]}>{title}</TitleMedium>
        {body ? <BodyMedium style={indent}>{body}</BodyMedium> : null}
      </PressableCard>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

/** With large text a card fills the screen, and the floating button would cover its lower right corner. */
const HAS_LARGE_TEXT = deviceInfo.fontScale >= FONT_MULTIPLIER;

const styles = StyleSheet.create({
  notLast: { marginBottom: 15 },
  beforeBookend: { marginBottom: 24 },
  carouselCard: {
    width: cardWidth * carouselCardScaleFactor,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: RADIUS.STANDARD,
  },
  picture: { width: '100%', aspectRatio: 16 / 9, overflow: 'hidden', borderRadius: RADIUS.STANDARD },
  carouselPicture: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  title: { marginTop: 12 },
  indented: { paddingHorizontal: 15 },
});
