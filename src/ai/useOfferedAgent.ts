import { useBooleanFeatureFlag } from '#/base/flags/useFeatureFlag';

import { areAgentPropertiesValid, type AiAgentProperties } from './agentProperties';
import { AI_AGENT_FEATURE_FLAGS, isAiAgentName } from './aiAgents';

/** The assistant's properties, once it is switched on, complete and open to this user. */
export function useOfferedAgent(agentName: string, properties: unknown): AiAgentProperties | undefined {
  const flag = isAiAgentName(agentName) ? AI_AGENT_FEATURE_FLAGS[agentName] : undefined;
  const { flagValue } = useBooleanFeatureFlag(flag, false);
  return flagValue && areAgentPropertiesValid(properties) && properties.isEligible ? properties : undefined;
}
