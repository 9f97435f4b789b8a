/*
 * Lets a reader rate an answer and hands the rating to a mutation. A press on either thumb runs
 * through one function, which logs the click, changes the local choice at once and then starts the
 * send or the delete, so the icons don't wait for the request. The choice starts from the answer
 * and gives way when the answer's own value changes.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { IconByKey } from '#/design/icons/IconByKey';
import { COLORS } from '#/design/tokens/colors';

import { useDeleteAiAgentResponseFeedback, useSendAiAgentResponseFeedback } from '../aiAgentQueries';
import type { AiAgentVariables } from '../aiAgents';
import type { HelpMeAskResponse, SingleAgentResponse } from '../answers';

interface Props {
  answer: SingleAgentResponse | HelpMeAskResponse;
  agentName: string;
  agentVariables: AiAgentVariables;
  eventData: EventData;
  additionalEventData: EventData;
  disabled: boolean;
}

/** Thumbs up and down. A second press takes the first one back. */
export function AnswerFeedback({ answer, agentName, agentVariables, eventData, additionalEventData, disabled }: Props) {
  const { responseId } = answer;
  // Three states: true for a thumb up, false for a thumb down, null for no rating. Compare with
  // === here, because a plain falsy check would mix up the last two.
  const [isUpvoted, setIsUpvoted] = useFollowed(answer.isUpvoted);
  const { mutate: send } = useSendAiAgentResponseFeedback();
  const { mutate: remove } = useDeleteAiAgentResponseFeedback();

  function press(isUpvote: boolean, name: 'Like' | 'Dislike') {
    // With a choice of true, Like gives true === true: the click is logged as RemoveLike, the
    // choice becomes null and the feedback is deleted. Dislike gives true === false instead, so
    // false is sent straight away, without a delete before it.
    const isTakenBack = isUpvoted === isUpvote;
    const button_name = isTakenBack ? `Remove${name}` : name;
    logAnalyticsEvent('Click', { ...eventData, button_name, response_id: responseId, ...additionalEventData });
    setIsUpvoted(isTakenBack ? null : isUpvote);
    if (isTakenBack) remove({ agentName, responseId, agentVariables });
    else send({ agentName, responseId, isUpvote, agentVariables });
  }

  const onThumbsUp = () => press(true, 'Like');
  const onThumbsDown = () => press(false, 'Dislike');

  return (
    <View style={styles.row}>
      <Thumb icon="thumb-up" label="Like" isActive={isUpvoted === true} disabled={disabled} onPress={onThumbsUp} />
      <Thumb icon="thumb-down" label="Dislike" isActive={isUpvoted === false} disabled={disabled} onPress={onThumbsDown} />
    </View>
  );
}

/** A choice that the answer's own takes the place of whenever that changes. */
function useFollowed(value: boolean | null) {
  const [choice, setChoice] = useState(value);
  const [followed, setFollowed] = useState(value);
  // Setting state while rendering makes React render again before anything is drawn, so the old
  // choice never flashes up as it could with an effect. The check ends the repetition, since both
  // values are equal the next time. A choice of true stays while the answer still says null, and
  // is replaced only once that null changes.
  if (followed !== value) {
    setFollowed(value);
    setChoice(value);
  }
  return [choice, setChoice] as const;
}

interface ThumbProps {
  icon: 'thumb-up' | 'thumb-down';
  label: string;
  isActive: boolean;
  disabled: boolean;
  onPress: () => void;
}

function Thumb({ icon, label, isActive, disabled, onPress }: ThumbProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isActive ? `Remove ${label.toLowerCase()}` : label}
      disabled={disabled}
      onPress={onPress}
      style={styles.thumb}
      testID={`AiResponse-${icon}`}
    >
      <IconByKey iconKey={isActive ? icon : `${icon}-outline`} size={20} color={getIconColor(isActive, disabled)} />
    </Pressable>
  );
}

function getIconColor(isActive: boolean, isDisabled: boolean): string {
  // Checked first, so a rating that is locked keeps its filled icon but in the pale colour.
  if (isDisabled) return COLORS.BLACK_38;
  return isActive ? COLORS.BLACK_87 : COLORS.BLACK_60;
}

/**
 * With the icon's 20 this makes a touch area of 14 + 20 + 14 = 48 each way.
 */
const THUMB_PADDING = 14;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingTop: 8 },
  // The padding widens the touch area, the margin keeps the icon where it would stand without it.
  thumb: { padding: THUMB_PADDING, margin: -THUMB_PADDING },
});
