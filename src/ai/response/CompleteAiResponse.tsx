/*
 * Renders a finished response as text that is typed out, followed by the legal line, the rating,
 * an optional share button and a divider. The typing hook drives it: its count goes to the
 * markdown view, and its completion flag lets the rest appear. Heights and positions are reported
 * upwards through callbacks, so that a parent can work out where to scroll.
 */
import { StyleSheet, View } from 'react-native';

import type { EventData } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { DividerComponent } from '#/design/DividerComponent';
import { useIsMotionReduced } from '#/design/motion';
import { BodySmall } from '#/design/typography';

import type { ShareButtonConfig, SingleAgentProperties } from '../agentProperties';
import type { AiAgentVariables } from '../aiAgents';
import { getTextToDisplay, type HelpMeAskResponse, type SingleAgentResponse } from '../answers';
import { AnswerFeedback } from './AnswerFeedback';
import { AnswerShareButton } from './AnswerShareButton';
import { TypedMarkdown } from './TypedMarkdown';
import { useTyping } from './useTyping';

/** Above the line under an answer. */
export const DIVIDER_MARGIN_TOP = 32;

interface Props {
  agentName: string;
  /** For a draft: the assistant that its own belongs to. */
  multiAgentName?: string;
  agentProperties: SingleAgentProperties;
  agentResponse: SingleAgentResponse | HelpMeAskResponse;
  /** What the answer was asked for with. */
  agentVariables: AiAgentVariables;
  /**
   * Handed to the typing hook, which also calls it when a text that isn't empty is shown without
   * animation.
   */
  typingCompleteCallback?: () => void;
  feedbackDisabled?: boolean;
  /** Shows the whole text at once. */
  skipAnimation?: boolean;
  additionalEventData?: EventData;
  shareButtonConfig?: ShareButtonConfig;
  /** Told how far down the line under the answer stands. */
  onDividerLayout?: (y: number) => void;
  /**
   * Measures the text and, once they are there, the legal line and buttons, but not the divider.
   * It is told again whenever that height changes, so it grows during typing.
   */
  onContentLayout?: (height: number) => void;
}

/** An answer that has arrived. It types itself; what can be done with it appears at the end. */
export function CompleteAiResponse({
  agentName,
  multiAgentName,
  agentProperties,
  agentResponse,
  agentVariables,
  typingCompleteCallback,
  feedbackDisabled = false,
  skipAnimation = false,
  additionalEventData = {},
  shareButtonConfig,
  onDividerLayout,
  onContentLayout,
}: Props) {
  const isMotionReduced = useIsMotionReduced();
  const text = getTextToDisplay(agentResponse.response);
  // Reduced motion has the same effect as skipAnimation. An empty text doesn't count as complete
  // even then, so neither the legal line nor the buttons and divider appear for it.
  const { typed, isComplete } = useTyping(text, {
    skipAnimation: skipAnimation || isMotionReduced,
    onComplete: typingCompleteCallback,
  });
  // Shared by the view event and both kinds of click, which differ in component_name:
  // ResponseModal for the view and the rating, Share for the share button. The additional data is
  // spread last and can override these keys.
  const source = { feature_name: 'AiAgent', agent_name: agentName, multi_agent_name: multiAgentName };
  useAnalyticsViewEvent('View', { ...source, component_name: 'ResponseModal', ...additionalEventData });

  return (
    <>
      <View onLayout={({ nativeEvent }) => onContentLayout?.(nativeEvent.layout.height)}>
        <TypedMarkdown text={text} typed={typed} isComplete={isComplete} />
        {isComplete ? (
          <>
            <BodySmall style={styles.legal}>{agentProperties.responseLegal}</BodySmall>
            <View style={styles.actions}>
              <AnswerFeedback
                answer={agentResponse}
                agentName={agentName}
                agentVariables={agentVariables}
                eventData={{ ...source, component_name: 'ResponseModal' }}
                additionalEventData={additionalEventData}
                disabled={feedbackDisabled}
              />
              {shareButtonConfig ? (
                <AnswerShareButton
                  answer={agentResponse}
                  config={shareButtonConfig}
                  eventData={{ ...source, component_name: 'Share' }}
                  additionalEventData={additionalEventData}
                />
              ) : null}
            </View>
          </>
        ) : null}
      </View>
      {isComplete ? (
        <DividerComponent
          onLayout={({ nativeEvent }) => onDividerLayout?.(nativeEvent.layout.y)}
          style={styles.divider}
          testID="AiResponseDivider"
        />
      ) : null}
    </>
  );
}

/**
 * The divider's margin lies above its measured position: under content 700 high, its y is 700 + 32
 * = 732.
 */
const styles = StyleSheet.create({
  legal: { marginBottom: 16 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 12 },
  divider: { marginTop: DIVIDER_MARGIN_TOP, marginBottom: 24 },
});
