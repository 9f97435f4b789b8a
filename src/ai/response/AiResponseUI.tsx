import { useEffect } from 'react';

import { logAnalyticsEvent, type EventData } from '#/analytics/events';

import type { SingleAgentProperties } from '../agentProperties';
import type { AiAgentVariables } from '../aiAgents';
import { isSingleAgentResponse, type HelpMeAskResponse, type SingleAgentResponse } from '../answers';
import { CompleteAiResponse } from './CompleteAiResponse';
import { ErrorAiResponse } from './ErrorAiResponse';
import { LoadingAiResponse } from './LoadingAiResponse';
import { NetworkErrorAiResponse } from './NetworkErrorAiResponse';
import { useNetworkConnection } from './useNetworkConnection';

/** What is read of an answer's query. */
export interface AnswerQuery {
  data?: SingleAgentResponse | HelpMeAskResponse;
  isLoading: boolean;
  isFetching: boolean;
  isRefetching: boolean;
  refetch: () => Promise<unknown>;
}

interface Props {
  agentName: string;
  multiAgentName?: string;
  agentProperties: SingleAgentProperties;
  aiAgentResponseQuery: AnswerQuery;
  agentVariables: AiAgentVariables;
  typingCompleteCallback?: () => void;
  /** Told the text of an answer that others can go on from. */
  setOriginalAiResponseCallback?: (response: string) => void;
  additionalEventData?: EventData;
  onDividerLayout?: (y: number) => void;
  onContentLayout?: (height: number) => void;
}

/** An answer on its way, there, or missing. */
export function AiResponseUI({
  aiAgentResponseQuery,
  setOriginalAiResponseCallback,
  multiAgentName,
  additionalEventData = {},
  ...answer
}: Props) {
  const { agentName, agentProperties } = answer;
  const { data, isLoading, isFetching, isRefetching, refetch } = aiAgentResponseQuery;
  const isOnline = useNetworkConnection();

  useEffect(() => {
    if (isSingleAgentResponse(data)) setOriginalAiResponseCallback?.(data.response);
  }, [data, setOriginalAiResponseCallback]);

  function retry() {
    logAnalyticsEvent('Click', {
      feature_name: 'AiAgent',
      component_name: 'ResponseModal',
      agent_name: agentName,
      multi_agent_name: multiAgentName,
      button_name: 'Retry',
      ...additionalEventData,
    });
    if (!isRefetching) void refetch();
  }

  if (!isOnline) return <NetworkErrorAiResponse agentProperties={agentProperties} />;
  if (data) return <CompleteAiResponse {...answer} agentResponse={data} additionalEventData={additionalEventData} />;
  if (isLoading || isFetching) return <LoadingAiResponse agentProperties={agentProperties} />;
  return <ErrorAiResponse agentProperties={agentProperties} onRetry={retry} />;
}
