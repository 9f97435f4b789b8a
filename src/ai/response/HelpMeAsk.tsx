/*
 * Offers sub-agents as pills under a finished answer and shows the drafts they write. A press
 * makes a sub-agent the current one, which points the query at it and puts its live response in
 * place of the pills. When that has typed itself out, it moves to the list of finished drafts and
 * the remaining pills return. The pills are missing while there is a current sub-agent, and this
 * is what keeps the drafts to one at a time.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { VisibilitySensor } from '#/analytics/viewTracking/VisibilitySensor';

import { isMultiAgent, type SingleAgentProperties } from '../agentProperties';
import { useHelpMeAskSubAgentResponse, useMultiAgentProperties } from '../aiAgentQueries';
import type { AiAgentVariables } from '../aiAgents';
import type { HelpMeAskResponse } from '../answers';
import { AiAgentTriggerButtonUI } from '../trigger/AiAgentTriggerButtonUI';
import { useOfferedAgent } from '../useOfferedAgent';
import { AiResponseUI } from './AiResponseUI';
import { AnswerTitle } from './AnswerTitle';
import { CompleteAiResponse } from './CompleteAiResponse';

const MULTI_AGENT_NAME = 'help-me-ask';

/** Until the draft that was asked for has begun to take its place. */
const SCROLL_DELAY_MS = 100;

interface Props {
  /** With the text of the answer that the drafts go on from. */
  agentVariables: AiAgentVariables;
  /** While false, no draft is ever finished. */
  isModalVisible: boolean;
  /**
   * The drafts build on the answer above, so nothing is rendered before that has been typed in
   * full.
   */
  isOriginalResponseTypingComplete: boolean;
  additionalEventData?: EventData;
  /** Told a moment after somebody has asked for a draft. */
  onSubAgentTriggered: () => void;
  onDividerLayout?: (y: number) => void;
  onContainerLayout?: (y: number) => void;
}

interface Draft {
  subAgentName: string;
  data: HelpMeAskResponse;
  agentProperties: SingleAgentProperties;
}

/** Under an answer: drafts that take it to the care team or the community. One is written at a time. */
export function HelpMeAsk({
  agentVariables,
  isModalVisible,
  isOriginalResponseTypingComplete,
  additionalEventData = {},
  onSubAgentTriggered,
  onDividerLayout,
  onContainerLayout,
}: Props) {
  const { data: received } = useMultiAgentProperties(MULTI_AGENT_NAME, agentVariables.originalAiResponse);
  const properties = useOfferedAgent(MULTI_AGENT_NAME, received);
  // Properties that are missing, or that belong to a single agent, give an empty list, and the
  // component then renders nothing.
  const subAgents = properties && isMultiAgent(properties) ? properties.subAgents : [];
  const { bottom } = useSafeAreaInsets();

  const [current, setCurrent] = useState<SingleAgentProperties>();
  const [drafts, setDrafts] = useState<Draft[]>([]);
  // Kept here and not in Pills, which is unmounted during a draft and would forget it. The set is
  // changed in place, so adding a name causes no render.
  const [seenPills] = useState(() => new Set<string>());
  // The query follows the current sub-agent. With none chosen, its name is undefined and the last
  // argument is false.
  const query = useHelpMeAskSubAgentResponse(current?.agentName, agentVariables, current !== undefined);

  // Runs when the live response has been typed out. The data is copied into the list because the
  // query stops belonging to this draft as soon as current is cleared. Both state changes belong
  // together: without the second, the draft would be shown twice and the pills would stay away.
  function finishDraft() {
    const { data } = query;
    if (!isModalVisible || !current || !data) return;
    setDrafts([...drafts, { subAgentName: current.agentName, data, agentProperties: current }]);
    setCurrent(undefined);
  }

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Keeps a scroll that is still waiting from being asked for after the component has gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  function trigger(subAgent: SingleAgentProperties) {
    setCurrent(subAgent);
    timer.current = setTimeout(onSubAgentTriggered, SCROLL_DELAY_MS);
  }

  // This return has to stay below all the hooks, since React needs them to run in the same order
  // in each render.
  if (subAgents.length === 0 || !isOriginalResponseTypingComplete) return null;
  // A sub-agent with a finished draft loses its pill, so a name occurs once in the list and can
  // serve as the key.
  const isDrafted = ({ agentName }: SingleAgentProperties) => drafts.some(({ subAgentName }) => subAgentName === agentName);
  // Finished drafts and the live one report their dividers to the same callback, so a receiver
  // that stores one value keeps the latest report.
  const common = { multiAgentName: MULTI_AGENT_NAME, agentVariables, additionalEventData, onDividerLayout };
  return (
    <View
      onLayout={({ nativeEvent }) => onContainerLayout?.(nativeEvent.layout.y)}
      style={{ marginBottom: bottom + 60 }}
      testID="HelpMeAsk"
    >
      {drafts.map(({ subAgentName, data: draft, agentProperties }) => (
        <AnswerTitle key={subAgentName} title={agentProperties.promptTitle}>
          <CompleteAiResponse
            {...common}
            agentName={subAgentName}
            agentProperties={agentProperties}
            agentResponse={draft}
            skipAnimation
            shareButtonConfig={agentProperties.shareButtonConfig}
          />
        </AnswerTitle>
      ))}
      {current ? (
        <AnswerTitle title={current.promptTitle}>
          <AiResponseUI
            {...common}
            key={current.agentName}
            agentName={current.agentName}
            agentProperties={current}
            aiAgentResponseQuery={query}
            typingCompleteCallback={finishDraft}
          />
        </AnswerTitle>
      ) : (
        <Pills
          subAgents={subAgents.filter((subAgent) => !isDrafted(subAgent))}
          seen={seenPills}
          additionalEventData={additionalEventData}
          onPress={trigger}
        />
      )}
    </View>
  );
}

interface PillsProps {
  subAgents: SingleAgentProperties[];
  /** The names of those whose view has been logged. The pills go while a draft is written, and come back after it. */
  seen: Set<string>;
  additionalEventData: EventData;
  onPress: (subAgent: SingleAgentProperties) => void;
}

function Pills({ subAgents, seen, additionalEventData, onPress }: PillsProps) {
  const log = (name: 'View' | 'Click', { agentName }: SingleAgentProperties) =>
    logAnalyticsEvent(name, {
      feature_name: 'AiAgent',
      component_name: 'TriggerButton',
      agent_name: agentName,
      multi_agent_name: MULTI_AGENT_NAME,
      ...additionalEventData,
    });

  // The name is added only if the log call returns something truthy. Otherwise the pill stays
  // unseen, and the view is tried again the next time it becomes visible. A name already in the
  // set is not logged again.
  function see(subAgent: SingleAgentProperties): boolean {
    const { agentName } = subAgent;
    if (!seen.has(agentName) && log('View', subAgent)) seen.add(agentName);
    return seen.has(agentName);
  }

  return (
    <View style={styles.pills}>
      {subAgents.map((subAgent) => (
        <VisibilitySensor key={subAgent.agentName} onChange={(isVisible) => isVisible && see(subAgent)}>
          <AiAgentTriggerButtonUI
            label={subAgent.buttonLabel}
            variant="pill-secondary"
            triggerAnimation={false}
            onPress={() => {
              log('Click', subAgent);
              onPress(subAgent);
            }}
            testID={`HelpMeAsk-${subAgent.agentName}`}
          />
        </VisibilitySensor>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ pills: { gap: 12 } });
