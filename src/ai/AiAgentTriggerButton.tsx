import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { VisibilitySensor } from '#/analytics/viewTracking/VisibilitySensor';
import type { RootNavigation } from '#/navigation/routeTypes';

import { isMultiAgent, type SingleAgentProperties } from './agentProperties';
import { useSingleAgentProperties } from './aiAgentQueries';
import type { AiAgentName, AiAgentVariables } from './aiAgents';
import { AiAgentTriggerButtonUI, type AiAgentTriggerButtonUIProps } from './trigger/AiAgentTriggerButtonUI';
import { useOfferedAgent } from './useOfferedAgent';

export interface AiAgentTriggerButtonProps {
  agentName: AiAgentName;
  variant?: AiAgentTriggerButtonUIProps['variant'];
  style?: StyleProp<ViewStyle>;
  /** What the assistant has to know of the page. */
  agentVariables?: AiAgentVariables;
  additionalEventData?: EventData;
  /** For a copy of the page that nobody sees: nothing is logged, and a press does nothing. */
  disableAnalytics?: boolean;
}

/** Opens an assistant. Draws nothing while the assistant isn't offered to the user. */
export function AiAgentTriggerButton(props: AiAgentTriggerButtonProps) {
  const { data } = useSingleAgentProperties(props.agentName);
  const properties = useOfferedAgent(props.agentName, data);
  return properties && !isMultiAgent(properties) ? <OfferedAgent {...props} agentProperties={properties} /> : null;
}

function OfferedAgent({
  agentName,
  agentProperties,
  variant,
  style,
  agentVariables = {},
  additionalEventData = {},
  disableAnalytics = false,
}: AiAgentTriggerButtonProps & { agentProperties: SingleAgentProperties }) {
  const { push } = useNavigation<RootNavigation>();
  const [triggerAnimation, setTriggerAnimation] = useState(false);
  const eventData = { feature_name: 'AiAgent', component_name: 'TriggerButton', agent_name: agentName, ...additionalEventData };

  function open() {
    if (disableAnalytics) return;
    logAnalyticsEvent('Click', eventData);
    push('AiResponse', { agentName, agentVariables, agentProperties, additionalEventData });
  }

  function comeIntoView(): boolean {
    setTriggerAnimation(true);
    return disableAnalytics || logAnalyticsEvent('View', eventData);
  }

  return (
    <VisibilitySensor onChange={(isVisible) => isVisible && comeIntoView()}>
      <AiAgentTriggerButtonUI
        label={agentProperties.buttonLabel}
        variant={variant}
        triggerAnimation={triggerAnimation}
        onPress={open}
        style={style}
      />
    </VisibilitySensor>
  );
}
