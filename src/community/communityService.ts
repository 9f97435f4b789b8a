export const communityService = {
  /** Never rejects. */
  async voteAcceptedAnswer(_reactionId: string, _voteType: string): Promise<void> {},
};
