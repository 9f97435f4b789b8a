import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { COLORS } from '#/design/tokens/colors';

import { TIMELINE_EVENT_ICON_HEIGHT, TimelineEventIcon } from '../kit/TimelineEventIcon';
import type { TimelineEvent } from '../timelineEvent';
import { interpolateColor } from './interpolateColor';

type EventType = TimelineEvent['eventType'];

/** Between the cards of two events. */
export const ITEM_ROW_GAP = 32;

/** The line stops so far above the icon, and goes on so far below it. */
const ICON_BACKING_SPACING = 8;

const LINE_COLORS: Record<EventType, string> = {
  diagnosis: COLORS.GRAY_300,
  treatmentStep: COLORS.ORANGE_100,
  treatmentDecision: COLORS.GRAY_300,
  unknown: COLORS.GRAY_300,
};

interface Props {
  eventType: EventType;
  previousEventType?: EventType;
  nextEventType?: EventType;
  /** Height of the part of the card beside whose middle the icon stands; without one there is no icon yet. */
  collapsedCardHeight?: number;
  backgroundColor?: string;
  disabled?: boolean;
  hideIcon?: boolean;
  hideTopLine?: boolean;
  hideBottomLine?: boolean;
}

/** An event's piece of the line that joins all events. Where two events meet, it has the mix of their colours. */
export function TimelineSegment({ eventType, collapsedCardHeight = 0, backgroundColor = COLORS.GRAY_100, ...props }: Props) {
  const { previousEventType = eventType, nextEventType = eventType } = props;
  const own = LINE_COLORS[eventType];
  const upper = interpolateColor(LINE_COLORS[previousEventType], own, 0.5);
  const lower = interpolateColor(own, LINE_COLORS[nextEventType], 0.5);
  const top = calculateTopLineHeight(collapsedCardHeight);
  const topLine = { height: top + ICON_BACKING_SPACING };

  return (
    <View style={styles.column}>
      {props.hideTopLine ? (
        <View style={topLine} />
      ) : (
        <LinearGradient colors={[upper, own]} style={[styles.line, topLine]} />
      )}
      {props.hideBottomLine ? null : <LinearGradient colors={[own, lower]} style={[styles.line, styles.rest]} />}
      {props.hideIcon || !collapsedCardHeight ? null : (
        <View style={[styles.icon, { top, backgroundColor }]}>
          <TimelineEventIcon mode="timeline" eventType={eventType} disabled={props.disabled} />
        </View>
      )}
    </View>
  );
}

/** Puts the middle of the icon beside that of the card, which begins half a gap below the row's top. */
function calculateTopLineHeight(cardHeight: number): number {
  if (!cardHeight) return ITEM_ROW_GAP / 2 - ICON_BACKING_SPACING;
  return ITEM_ROW_GAP / 2 + cardHeight / 2 - TIMELINE_EVENT_ICON_HEIGHT / 2 - ICON_BACKING_SPACING;
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', width: TIMELINE_EVENT_ICON_HEIGHT },
  line: { width: 4 },
  rest: { flex: 1 },
  icon: { position: 'absolute', paddingVertical: ICON_BACKING_SPACING },
});
