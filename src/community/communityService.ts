import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { pathOf } from '#/base/api/url';

/** What app actions do in the community. It loads no screen. */
export class CommunityService {
  /** Tells whether an answer has helped, in the server's own word. Never rejects. */
  async voteAcceptedAnswer(reactionId: string, voteType: string) {
    try {
      return await apiClient.post<unknown>(pathOf('stream-activity-feeds', 'replies', reactionId, 'vote'), { voteType });
    } catch (error) {
      trackError(error);
      return undefined;
    }
  }
}

export const communityService = new CommunityService();
