import { useNavigation } from '@react-navigation/native';
import { Animated, Pressable, StyleSheet, View } from 'react-native';

import { logAnalyticsEvent } from '#/analytics/events';
import { COLORS } from '#/design/tokens/colors';
import { Label, Paragraph } from '#/design/typography';
import { useExecuteAction } from '#/navigation/actions/useExecuteAction';

import { CompareTreatments } from '../../path/CompareTreatments';
import type { TimelineEvent, TreatmentSet } from '../timelineEvent';
import type { EventCardProps } from './EventCardUI';
import { ExpandIconCircle } from './ExpandIconCircle';
import { CARD_SHADOW, TreatmentSetCard } from './TreatmentSetCard';
import { useExpandCollapseAnimation } from './useExpandCollapseAnimation';

interface Props extends EventCardProps {
  /** Of the first drawing; later people decide. */
  defaultExpanded?: boolean;
  onExpandedChange?: (expanded: boolean) => void;
}

const NO_SETS: TreatmentSet[] = [];

/** A step of the treatment. It opens onto the treatments that are suggested at this point. */
export function TreatmentStepEventCard({ eventData, disabled = false, onPress, defaultExpanded, ...props }: Props) {
  const { treatmentSets = NO_SETS, ...step } = eventData.treatmentStepDetails ?? {};
  const { expanded, isAnimating, ...animation } = useExpandCollapseAnimation(defaultExpanded, props.onExpandedChange);
  const { animatedContentHeight, expandedOpacity, collapsedOpacity } = animation;

  function pressExpand() {
    logAnalyticsEvent(expanded ? 'Collapse' : 'Expand', {
      feature_name: 'Timeline',
      component_name: 'EventCard',
      event_type: eventData.eventType,
      event_id: eventData.id,
    });
    animation.toggleExpand();
  }

  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      disabled={disabled}
      onPress={onPress}
      onLayout={({ nativeEvent }) => props.onHeightChange?.(nativeEvent.layout.height)}
      testID="TimelineCard-treatmentStep"
    >
      <Pressable
        accessible={false}
        tabIndex={-1}
        disabled={disabled}
        onPress={pressExpand}
        onLayout={({ nativeEvent }) => props.onCollapsedHeightChange?.(nativeEvent.layout.height)}
        style={styles.header}
      >
        <Animated.View style={[styles.ground, { opacity: collapsedOpacity }]} />
        <TreatmentStepHeader
          eyebrowText={step.treatmentStepEyebrowText}
          title={step.treatmentStepTitle}
          description={step.treatmentStepDescription}
          expanded={expanded}
          disabled={disabled}
          onExpandPress={pressExpand}
        />
      </Pressable>
      {expanded || isAnimating ? (
        <Animated.View style={isAnimating && [styles.moving, { height: animatedContentHeight }]}>
          <Animated.View
            onLayout={animation.handleExpandedContentLayout}
            style={[isAnimating && styles.measured, !expanded && styles.closing, { opacity: expandedOpacity }]}
          >
            <TreatmentStepExpandedContent treatmentSets={treatmentSets} disabled={disabled} eventData={eventData} />
          </Animated.View>
        </Animated.View>
      ) : null}
    </Pressable>
  );
}

interface HeaderProps {
  eyebrowText?: string;
  title?: string;
  description?: string;
  expanded: boolean;
  disabled: boolean;
  onExpandPress: () => void;
}

function TreatmentStepHeader({ eyebrowText, title, description, expanded, disabled, onExpandPress }: HeaderProps) {
  const name = title || 'Treatment Step';
  return (
    <>
      <Label size="small" emphasis="primary">
        {eyebrowText || 'Suggested treatments'}
      </Label>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Label size="medium" emphasis="high" style={styles.title}>
            {name}
          </Label>
          {description ? (
            <Paragraph size="small" emphasis="medium" style={styles.description}>
              {description}
            </Paragraph>
          ) : null}
        </View>
        <View style={styles.icon}>
          <ExpandIconCircle expanded={expanded} disabled={disabled} onPress={onExpandPress} accessibilityLabel={name} />
        </View>
      </View>
    </>
  );
}

interface ContentProps {
  treatmentSets: TreatmentSet[];
  disabled: boolean;
  eventData: TimelineEvent;
}

function TreatmentStepExpandedContent({ treatmentSets, disabled, eventData }: ContentProps) {
  const { navigate } = useNavigation();
  const { executeAction } = useExecuteAction();

  function open({ treatmentSetId, details }: TreatmentSet) {
    logAnalyticsEvent('Click', {
      feature_name: 'Timeline',
      component_name: 'TreatmentSetCard',
      event_type: eventData.eventType,
      event_id: eventData.id,
      treatment_set_id: treatmentSetId,
    });
    if (details?.action) void executeAction(details.action);
    else navigate('NewTreatmentOptions', { treatmentStepDetails: details });
  }

  return (
    <View style={styles.content}>
      {treatmentSets.map((set, index) => (
        <TreatmentSetCard
          key={`treatmentSetItem-${set.treatmentSetId ?? index}`}
          title={set.title}
          description={set.description}
          disabled={disabled}
          onPress={() => open(set)}
        />
      ))}
      <CompareTreatments treatmentSets={treatmentSets} style={styles.agent} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { padding: 16 },
  ground: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    borderWidth: 1,
    borderColor: COLORS.GRAY_200,
    borderRadius: 12,
    backgroundColor: COLORS.WHITE,
    boxShadow: CARD_SHADOW,
  },
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', gap: 8 },
  texts: { flex: 1 },
  title: { marginTop: 4 },
  description: { marginTop: 8 },
  // Reaches up beside the line above: a short title keeps its place under it.
  icon: { marginTop: -12 },
  moving: { overflow: 'hidden' },
  // Its own height, whatever that of the box around it.
  measured: { position: 'absolute', top: 0, right: 0, left: 0 },
  closing: { pointerEvents: 'none' },
  content: { gap: 8, paddingTop: 16 },
  agent: { alignSelf: 'stretch', justifyContent: 'center', marginTop: 8 },
});
