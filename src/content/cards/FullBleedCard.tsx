import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { Text } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { RADIUS } from '#/design/tokens/spacing';
import { CARD_TEXT_STYLES, cardWidth, carouselCardScaleFactor } from '#/design/tokens/surfaces';
import { BodyLarge, TitleMedium } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { CachedImage } from '#/platform/imageView';

import { isIconButton, type CardButton } from '../elements/interfaceElement';
import { runAction } from '../elements/runAction';
import { makeTestID } from '../home/sectionFrame';
import { useAutoScrollTarget } from '../pages/autoScrollTarget';
import { CardButtons } from './CardButtons';
import { cardStyles } from './cardStyles';
import { PressableCard } from './PressableCard';

export interface FullBleedCardProps {
  title?: string;
  body?: string;
  imageUrl?: string;
  /** Only those with an icon are drawn. */
  buttons?: CardButton[];
  /** The reason why the card is shown. */
  justifier?: string;
  action?: DataDrivenAction;
  /** Under this name a page that the card opened can send the user back to it. */
  cardId?: string;
  analyticsInfo?: AnalyticsInfo;
  inCarousel?: boolean;
  isFirst?: boolean;
  testID?: string;
}

const MARGIN_WHEN_SCROLLED_TO = 7.5;

/** A few words on a picture. */
export function FullBleedCard(props: FullBleedCardProps) {
  const { title, body, imageUrl, buttons = [], justifier, action, inCarousel = false, isFirst = false, testID } = props;
  const { colors } = useAppTheme();
  const place = useAutoScrollTarget(props.cardId, MARGIN_WHEN_SCROLLED_TO);
  const lightText = { color: colors.textOnSurfaceMediumEmphasisWhite };

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={props.analyticsInfo}>
      <View
        {...place}
        testID={testID}
        style={[
          cardStyles.fullWidth,
          styles.card,
          { borderColor: colors.borderColorOnSurface },
          inCarousel ? styles.carouselCard : !isFirst && cardStyles.distance,
        ]}
      >
        {imageUrl ? (
          <CachedImage source={imageUrl} priority={isFirst ? 'high' : 'normal'} style={StyleSheet.absoluteFill} />
        ) : null}
        <LinearGradient colors={SHADE} style={StyleSheet.absoluteFill} />
        <PressableCard
          onPress={action && (() => runAction(action))}
          buttons={
            <View style={[styles.texts, styles.shade, styles.buttons]}>
              <CardButtons buttons={buttons.filter(isIconButton)} color={COLORS.WHITE} />
              {justifier ? (
                <Text style={[CARD_TEXT_STYLES.justifierText, styles.justifier, lightText]}>{justifier}</Text>
              ) : null}
            </View>
          }
          style={styles.pressable}
          contentStyle={[styles.texts, styles.words]}
          testID={makeTestID(testID, 'Button')}
        >
          <LinearGradient colors={EDGE} style={styles.edge} />
          <View style={[styles.shade, styles.belowEdge]} />
          <TitleMedium inverse>{title}</TitleMedium>
          {body ? <BodyLarge style={lightText}>{body}</BodyLarge> : null}
        </PressableCard>
      </View>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

const SHADE = ['transparent', 'rgba(0, 0, 0, 0.9)'] as const;

/** Words stay readable on any picture, however far up they reach: the ground behind them is dark by itself. */
const WORDS_SHADE = 'rgba(0, 0, 0, 0.5)';
const EDGE = ['transparent', WORDS_SHADE] as const;
const EDGE_HEIGHT = 40;

const styles = StyleSheet.create({
  card: {
    minHeight: (cardWidth * 5) / 6,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: RADIUS.STANDARD,
  },
  carouselCard: {
    width: cardWidth * carouselCardScaleFactor,
    minHeight: (cardWidth * carouselCardScaleFactor * 5) / 6,
  },
  pressable: { flexGrow: 1, justifyContent: 'flex-end' },
  texts: { paddingHorizontal: 15 },
  words: { paddingTop: EDGE_HEIGHT },
  buttons: { paddingBottom: 15 },
  edge: { position: 'absolute', top: 0, left: 0, right: 0, height: EDGE_HEIGHT },
  shade: { backgroundColor: WORDS_SHADE },
  belowEdge: { position: 'absolute', top: EDGE_HEIGHT, bottom: 0, left: 0, right: 0 },
  justifier: { marginTop: 10 },
});
