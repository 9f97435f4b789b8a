/** How "ShareToCommunity" is opened from an answer of the AI. */
export interface ShareToCommunityParams {
  agentName: string;
  multiAgentName: string;
  responseId: number;
  /** The draft. */
  communityActivity: { content?: string };
}
