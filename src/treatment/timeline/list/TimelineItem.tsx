import { cloneElement, useEffect, useRef, useState, type ComponentProps, type ReactElement } from 'react';
import { Animated, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useOnce } from '#/base/watched';
import { motionDuration } from '#/design/motion';
import { SPACING } from '#/design/tokens/spacing';
import { Paragraph } from '#/design/typography';

import type { CardHeightProps } from '../cards/EventCardUI';
import { TIMELINE_EVENT_ICON_HEIGHT } from '../kit/TimelineEventIcon';
import { ITEM_ROW_GAP, TimelineSegment } from './TimelineSegment';

const FADE_IN_MS = 100;
const REPORT_DELAY_MS = 100;

interface Props extends Pick<
  ComponentProps<typeof TimelineSegment>,
  'eventType' | 'previousEventType' | 'nextEventType' | 'backgroundColor' | 'disabled'
> {
  /** The event's card. */
  children: ReactElement<CardHeightProps>;
  /** Told the row's height when it has come to rest. */
  onHeightChange?: (height: number) => void;
  containerStyle?: StyleProp<ViewStyle>;
  isFirst?: boolean;
  isLast?: boolean;
  /** Frames the row and names its event. */
  debugMode?: boolean;
  eventId?: number;
  eventIdx?: number;
}

/** A row of the timeline: a piece of the line with the event's icon, and the event's card. */
export function TimelineItem({ children, onHeightChange, containerStyle, debugMode = false, ...props }: Props) {
  const { isFirst = false, isLast = false, eventId, eventIdx, ...segment } = props;
  const [collapsedCardHeight, onCollapsedHeightChange] = useState<number>();
  const reportCardHeight = useHeightReport(onHeightChange);
  const opacity = useFadeIn(collapsedCardHeight !== undefined);

  return (
    <View style={[styles.row, containerStyle, debugMode && styles.debugFrame]}>
      <Animated.View style={[styles.line, { opacity }]}>
        <TimelineSegment
          {...segment}
          collapsedCardHeight={collapsedCardHeight}
          hideTopLine={isFirst}
          hideBottomLine={isLast}
        />
      </Animated.View>
      <View style={[styles.card, isLast && styles.lastCard]}>
        {debugMode ? (
          <Paragraph size="xSmall" style={styles.debugCaption}>
            {`Event Index: ${eventIdx}, Event ID: ${eventId}`}
          </Paragraph>
        ) : null}
        {cloneElement(children, { onHeightChange: reportCardHeight, onCollapsedHeightChange })}
      </View>
    </View>
  );
}

/** A card that opens or closes changes its height with every frame: only the last one counts. */
function useHeightReport(onHeightChange?: (height: number) => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const lastReported = useRef<number>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function report(rowHeight: number) {
    if (rowHeight === lastReported.current) return;
    lastReported.current = rowHeight;
    onHeightChange?.(rowHeight);
  }

  return (cardHeight: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => report(cardHeight + ITEM_ROW_GAP), REPORT_DELAY_MS);
  };
}

function useFadeIn(isReady: boolean): Animated.Value {
  const opacity = useOnce(() => new Animated.Value(0));
  useEffect(() => {
    if (!isReady) return undefined;
    const fade = Animated.timing(opacity, { toValue: 1, duration: motionDuration(FADE_IN_MS), useNativeDriver: true });
    fade.start();
    return () => fade.stop();
  }, [isReady, opacity]);
  return opacity;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  line: { width: TIMELINE_EVENT_ICON_HEIGHT },
  card: { flex: 1, paddingVertical: ITEM_ROW_GAP / 2 },
  lastCard: { paddingBottom: SPACING.SPACE_5 },
  debugFrame: { borderWidth: 1, borderStyle: 'dashed', borderColor: 'red' },
  debugCaption: { position: 'absolute', top: 0, left: 0, color: 'red' },
});
