import { logAnalyticsEvent, type EventData } from '#/analytics/events';
import { useAppRoute } from '#/navigation/useAppRoute';

import type { ShareToCommunityParams } from './shareParams';

/** What all events of the page carry, and what logs one about the answer that is shared. */
export function useShareEvents() {
  const { agentName, multiAgentName, responseId } = useAppRoute<ShareToCommunityParams>().params;
  const pageData = {
    feature_name: 'AiAgent',
    component_name: 'ShareToCommunity',
    agent_name: agentName,
    multi_agent_name: multiAgentName,
  };
  const log = (event: string, data: EventData) => logAnalyticsEvent(event, { ...pageData, response_id: responseId, ...data });
  return { pageData, log };
}
