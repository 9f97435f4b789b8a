import { StyleSheet, View } from 'react-native';

import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';

import type { TimelineEvent } from '../timelineEvent';
import { DisabledOverlay } from './overlays';

/** The icon's height in the timeline. */
export const TIMELINE_EVENT_ICON_HEIGHT = 50;

const ICONS: Record<TimelineEvent['eventType'], { iconKey?: string; color?: string }> = {
  diagnosis: { iconKey: 'diagnosis', color: COLORS.GRAY_BLUE_900 },
  treatmentStep: { iconKey: 'verified', color: COLORS.ZRV_ORANGE },
  treatmentDecision: { iconKey: 'checklist', color: COLORS.DARK_GRAY },
  unknown: {},
};

interface Props {
  /** "detail" on the event's own page. */
  mode?: 'timeline' | 'detail';
  eventType: TimelineEvent['eventType'];
  disabled?: boolean;
}

export function TimelineEventIcon({ mode = 'timeline', eventType, disabled = false }: Props) {
  const isDetail = mode === 'detail';
  return (
    <View style={[styles.circle, isDetail ? styles.detail : styles.timeline]}>
      <IconByKey {...ICONS[eventType]} size={isDetail ? 28 : 24} />
      {disabled ? <DisabledOverlay borderRadius={28} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', borderRadius: 28 },
  timeline: {
    width: TIMELINE_EVENT_ICON_HEIGHT,
    height: TIMELINE_EVENT_ICON_HEIGHT,
    borderWidth: 1,
    borderColor: COLORS.GRAY_200,
    backgroundColor: COLORS.WHITE,
  },
  detail: { width: 56, height: 56, backgroundColor: COLORS.GRAY_BLUE_50 },
});
