import { useMutation } from '@tanstack/react-query';

import { trackError } from '#/analytics/errors';
import { getQueryData, setQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { showChange } from '#/base/queries/showChange';
import { useQuery } from '#/base/queries/useQuery';

import { readAgentProperties, type AiAgentProperties } from './agentProperties';
import { aiAgentsService } from './aiAgentsService';
import { validateAgentVariables, type AiAgentVariables } from './aiAgents';
import { getTextToDisplay, type HelpMeAskResponse, type SingleAgentResponse } from './answers';

/** As they came: `areAgentPropertiesValid` tells whether an assistant can be shown with them. */
type ReceivedProperties = Partial<AiAgentProperties>;

const propertiesKey = (...rest: (string | undefined)[]): AppQueryKeys => ['aiAgentProperties', ...rest];

/** Also fills the query of each assistant, so that its buttons have what they need. */
export async function getAllSingleAiAgentProperties(): Promise<Record<string, ReceivedProperties>> {
  const received = Object.entries(Object(await aiAgentsService.getPropertiesForAllSingleAgents()));
  const properties = received.map(([agentName, one]) => [agentName, readAgentProperties(one) ?? {}] as const);
  for (const [agentName, one] of properties) setQueryData(propertiesKey(agentName), one);
  return Object.fromEntries(properties);
}

export function useAllSingleAiAgentProperties() {
  return useQuery(propertiesKey('all'), getAllSingleAiAgentProperties, { keepPreviousData: true });
}

export function useSingleAgentProperties(agentName: string) {
  const fetch = () => aiAgentsService.getPropertiesForSingleAgent(agentName).then(readReceived);
  return useQuery(propertiesKey(agentName), fetch, { keepPreviousData: true });
}

export function useMultiAgentProperties(multiAgentName: string, originalAiResponse?: string) {
  const fetch = () => aiAgentsService.getPropertiesForMultiAgent(multiAgentName, originalAiResponse).then(readReceived);
  return useQuery(propertiesKey(multiAgentName, originalAiResponse), fetch, { keepPreviousData: true });
}

const readReceived = (body: unknown): ReceivedProperties => readAgentProperties(body) ?? {};

/** Every opening asks for a new answer, and none takes the place of one that is being read. */
const ANSWER_OPTIONS = {
  staleTime: 0,
  cacheTime: 0,
  refetchOnMount: 'always',
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
} as const;

export function getSingleAiAgentQueryKey(agentName: string, variables: AiAgentVariables): AppQueryKeys {
  return ['aiAgentResponse', agentName, ...contextKey(variables)];
}

export function getHelpMeAskSubAgentQueryKey(subAgentName: string, variables: AiAgentVariables): AppQueryKeys {
  return ['aiAgentResponse', 'help-me-ask', subAgentName, ...contextKey(variables)];
}

function contextKey(variables: AiAgentVariables) {
  const { medicationInFocusKey, articleInFocusUrl, treatmentSetsInFocusIds, originalAiResponse } = variables;
  return [medicationInFocusKey, articleInFocusUrl, treatmentSetsInFocusIds?.join(), originalAiResponse];
}

export function useSingleAiAgentResponse(
  agentName = '',
  variables: AiAgentVariables,
  enabled: boolean,
  multiAgentName?: string,
) {
  const fetch = () =>
    askFor(agentName, variables, () => aiAgentsService.getResponse(agentName, variables, multiAgentName));
  return useQuery<SingleAgentResponse>(getSingleAiAgentQueryKey(agentName, variables), fetch, { ...ANSWER_OPTIONS, enabled });
}

/** A draft that goes on from an answer. */
export function useHelpMeAskSubAgentResponse(subAgentName = '', variables: AiAgentVariables, enabled: boolean) {
  const fetch = () => {
    if (!subAgentName) throw new Error('Agent name is required');
    return askFor(subAgentName, variables, () => aiAgentsService.getHelpMeAskSubAgentResponse(subAgentName, variables));
  };
  return useQuery<HelpMeAskResponse>(getHelpMeAskSubAgentQueryKey(subAgentName, variables), fetch, {
    ...ANSWER_OPTIONS,
    enabled: enabled && subAgentName !== '',
  });
}

async function askFor<Answer extends { response: unknown }>(
  agentName: string,
  variables: AiAgentVariables,
  ask: () => Promise<Answer>,
): Promise<Answer> {
  const { isValid, errorMessage } = validateAgentVariables(agentName, variables);
  if (!isValid) throw reported(errorMessage);
  const answer = await ask();
  if (!getTextToDisplay(answer?.response).trim()) throw reported(`The answer of ${agentName} has no text`);
  return answer;
}

function reported(message?: string): Error {
  const error = new Error(message);
  trackError(error);
  return error;
}

interface Feedback {
  agentName: string;
  responseId: number;
  agentVariables: AiAgentVariables;
}

export function useSendAiAgentResponseFeedback() {
  return useFeedbackMutation<Feedback & { isUpvote: boolean }>({
    send: ({ agentName, responseId, isUpvote }) => aiAgentsService.sendResponseFeedback(agentName, responseId, isUpvote),
    isUpvotedAfter: ({ isUpvote }) => isUpvote,
    failureText: 'Error sending AI agent response feedback',
  });
}

export function useDeleteAiAgentResponseFeedback() {
  return useFeedbackMutation<Feedback>({
    send: ({ agentName, responseId }) => aiAgentsService.deleteResponseFeedback(agentName, responseId),
    isUpvotedAfter: () => null,
    failureText: 'Error deleting AI agent response feedback',
  });
}

interface FeedbackKind<Variables> {
  send: (variables: Variables) => Promise<void>;
  isUpvotedAfter: (variables: Variables) => boolean | null;
  failureText: string;
}

/** Shows the choice at once, and takes it back when it can't be stored. Drafts aren't in the cache: they keep it. */
function useFeedbackMutation<Variables extends Feedback>({ send, isUpvotedAfter, failureText }: FeedbackKind<Variables>) {
  return useMutation({
    mutationFn: send,
    onMutate(variables: Variables) {
      const queryKey = getSingleAiAgentQueryKey(variables.agentName, variables.agentVariables);
      const previous = getQueryData<SingleAgentResponse>(queryKey);
      showChange<SingleAgentResponse>(queryKey, (answer) => ({ ...answer, isUpvoted: isUpvotedAfter(variables) }));
      return { queryKey, previous, shown: getQueryData<SingleAgentResponse>(queryKey) };
    },
    onError(error, _variables, context) {
      trackError(failureText, { error });
      if (!context?.previous) return;
      const { queryKey, previous, shown } = context;
      // The person may have chosen again since, or opened the page with another answer.
      showChange<SingleAgentResponse>(queryKey, (current) => (current === shown ? previous : current));
    },
  });
}
