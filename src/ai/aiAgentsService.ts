import { apiClient } from '#/base/api/apiClient';
import { pathOf, type QueryParams } from '#/base/api/url';

import type { AiAgentProperties } from './agentProperties';
import type { AiAgentVariables } from './aiAgents';
import type { HelpMeAskResponse, SingleAgentResponse } from './answers';

/** Patterns of the addresses that the assistant for articles may and may not be offered for. */
export interface ArticleContentAiAgentControls {
  whitelistUrls?: string[];
  blacklistUrls?: string[];
}

/** Answers are written while the app waits. One that took too long is not begun anew without the user asking for it. */
const ANSWER_OPTIONS = { isRepeatable: false };

/** Every call to the assistants, with the answer's body as it comes. */
class AiAgentsService {
  async getResponse(
    agentName: string,
    variables: AiAgentVariables,
    multiAgentName?: string,
  ): Promise<SingleAgentResponse> {
    const params = { multiAgentName, ...contextParams(variables) };
    const { data } = await apiClient.get(pathOf('ai-agents', agentName, 'response'), { ...ANSWER_OPTIONS, params });
    return data;
  }

  async getHelpMeAskSubAgentResponse(subAgentName: string, variables: AiAgentVariables): Promise<HelpMeAskResponse> {
    const params = { ...contextParams(variables), originalAiResponse: variables.originalAiResponse };
    const path = pathOf('ai-agents', 'help-me-ask', subAgentName, 'response');
    const { data } = await apiClient.get(path, { ...ANSWER_OPTIONS, params });
    return data;
  }

  async getPropertiesForSingleAgent(agentName: string): Promise<AiAgentProperties> {
    const { data } = await apiClient.get(pathOf('ai-agents', agentName, 'properties'));
    return data;
  }

  async getPropertiesForMultiAgent(multiAgentName: string, originalAiResponse?: string): Promise<AiAgentProperties> {
    const params = { originalAiResponse: originalAiResponse || undefined };
    const { data } = await apiClient.get(pathOf('ai-agents', 'multi-agent', multiAgentName, 'properties'), { params });
    return data;
  }

  async getPropertiesForAllSingleAgents(): Promise<Record<string, AiAgentProperties>> {
    const { data } = await apiClient.get('/ai-agents/properties');
    return data;
  }

  async sendResponseFeedback(agentName: string, responseId: number, isUpvote: boolean): Promise<void> {
    // Each answer has one.
    await apiClient.post(feedbackPath(agentName, responseId), { isUpvote }, { isRepeatable: true });
  }

  async deleteResponseFeedback(agentName: string, responseId: number): Promise<void> {
    await apiClient.delete(feedbackPath(agentName, responseId));
  }

  async getArticleContentAiAgentControls(): Promise<ArticleContentAiAgentControls> {
    const { data } = await apiClient.get('/ai-agents/article-content/controls');
    return data;
  }

  /** Whether the backend can read the page. */
  async canScrapeUrl(url: string): Promise<{ scrapeSuccessful: boolean }> {
    const { data } = await apiClient.get('/ai-agents/article-content/can-scrape', { params: { url } });
    return data;
  }
}

export const aiAgentsService = new AiAgentsService();

/** The backend knows lists by the brackets in their name. */
function contextParams(variables: AiAgentVariables): QueryParams {
  const { medicationInFocusKey, articleInFocusUrl, treatmentSetsInFocusIds } = variables;
  return { medicationInFocusKey, articleInFocusUrl, 'treatmentSetsInFocusIds[]': treatmentSetsInFocusIds };
}

function feedbackPath(agentName: string, responseId: number): string {
  return pathOf('ai-agents', agentName, 'response', responseId, 'feedback');
}
