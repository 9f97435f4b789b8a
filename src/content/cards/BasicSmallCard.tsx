import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { ViewAnalyticsObservableWithAnalyticsInfo } from '#/analytics/viewTracking/ViewAnalyticsObservable';
import { IconByKey } from '#/design/icons/IconByKey';
import { Text } from '#/design/kit';
import { ScalableImage } from '#/design/ScalableImage';
import { useAppTheme } from '#/design/theme';
import { RADIUS } from '#/design/tokens/spacing';
import { CARD_TEXT_STYLES, cardWidth } from '#/design/tokens/surfaces';
import { BodyLarge, TitleMedium } from '#/design/typography';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { CachedImage } from '#/platform/imageView';

import type { CardButton } from '../elements/interfaceElement';
import { runAction } from '../elements/runAction';
import { makeTestID } from '../home/sectionFrame';
import { BasicSmallCardDivider } from './BasicSmallCardDivider';
import { CardButtons } from './CardButtons';
import { cardStyles } from './cardStyles';
import { PressableCard } from './PressableCard';

export interface BasicSmallCardProps {
  title?: string;
  body?: string;
  /** Limit of the body's lines; none when absent or 0. */
  bodyLines?: number;
  caption?: string;
  /** The reason why the card is shown. */
  justifier?: string;
  heroImageUrl?: string;
  sourceImageUrl?: string;
  /** Stands in for a missing picture of the source. */
  sourceName?: string;
  icon?: string;
  buttons?: CardButton[];
  action?: DataDrivenAction;
  /** Runs beside `action`. */
  flagControlledAction?: DataDrivenAction;
  /** Called before the actions. */
  onPress?: () => void;
  /** Without it a press shows nothing. */
  changeOpacityOnTap?: boolean;
  analyticsInfo?: AnalyticsInfo;
  isFirst?: boolean;
  isLast?: boolean;
  isBeforeBookend?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A few words with a small picture, for lists. */
export function BasicSmallCard(props: BasicSmallCardProps) {
  const { action, flagControlledAction, onPress, isFirst = false, isLast = false, isBeforeBookend = false } = props;

  function press() {
    onPress?.();
    runAction(action);
    runAction(flagControlledAction);
  }

  return (
    <ViewAnalyticsObservableWithAnalyticsInfo analyticsInfo={props.analyticsInfo}>
      <View
        testID={props.testID}
        style={[
          cardStyles.fullWidth,
          !isFirst && cardStyles.distance,
          isBeforeBookend && styles.beforeBookend,
          props.containerStyle,
        ]}
      >
        <PressableCard
          onPress={onPress || action || flagControlledAction ? press : undefined}
          activeOpacity={props.changeOpacityOnTap ? 0.2 : 1}
          buttons={<SubRow {...props} />}
          style={!isLast && styles.notLast}
          contentStyle={styles.mainRow}
          testID={makeTestID(props.testID, 'Button')}
        >
          <MainRow {...props} />
        </PressableCard>
        {isLast ? null : <BasicSmallCardDivider />}
      </View>
    </ViewAnalyticsObservableWithAnalyticsInfo>
  );
}

function MainRow({ title, body, bodyLines, icon, heroImageUrl, isFirst = false, ...source }: BasicSmallCardProps) {
  const { colors } = useAppTheme();
  const priority = isFirst ? 'high' : 'normal';
  return (
    <>
      <IconByKey iconKey={icon} color={colors.primary} />
      <View style={styles.texts}>
        {source.sourceImageUrl ? (
          <ScalableImage source={source.sourceImageUrl} width={cardWidth / 2} priority={priority} />
        ) : source.sourceName ? (
          <Text style={CARD_TEXT_STYLES.captionText}>{source.sourceName}</Text>
        ) : null}
        <TitleMedium numberOfLines={body === undefined ? 3 : 2}>{title}</TitleMedium>
        {body ? (
          <BodyLarge emphasis="medium" numberOfLines={bodyLines || undefined}>
            {body}
          </BodyLarge>
        ) : null}
      </View>
      {heroImageUrl ? <CachedImage source={heroImageUrl} priority={priority} style={styles.hero} /> : null}
    </>
  );
}

function SubRow({ caption, buttons, justifier }: BasicSmallCardProps) {
  return (
    <>
      {caption || buttons?.length ? (
        <View style={styles.subRow}>
          <Text numberOfLines={1} style={[CARD_TEXT_STYLES.captionText, styles.caption]}>
            {caption}
          </Text>
          <CardButtons buttons={buttons} />
        </View>
      ) : null}
      {justifier ? <Text style={CARD_TEXT_STYLES.justifierText}>{justifier}</Text> : null}
    </>
  );
}

const styles = StyleSheet.create({
  notLast: { paddingBottom: 15 },
  beforeBookend: { marginBottom: 15 },
  mainRow: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1 },
  hero: { width: cardWidth / 5, height: cardWidth / 5, borderRadius: RADIUS.STANDARD },
  subRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  caption: { flex: 1, marginTop: 10 },
});
