/*
 * Keeps which community steps an account has behind it, and decides from that whether the
 * invitation still covers the tab. Starting values come from the account's age; the community
 * routes read them and set single flags to true.
 */
import { hasReported, perAccount, type Account } from '../auth/accounts';

export const communityFlags = [
  'hasClickedCommunityModalCta',
  'hasOnboardedCommunity',
  'hasAcceptedCommunityGuidelines',
  'hasConfirmedCommunityProfile',
  'hasSeenCommunityEnabled',
  'hasSeenPersonalizedTopicTip',
] as const;

/**
 * Derived from the list, so a name added there must also get a starting value in `flagsOf` to
 * compile.
 */
type CommunityFlag = (typeof communityFlags)[number];

const dayMilliseconds = 86_400_000;

/** Those who have been here for long have written before; only the newest have not yet met the community's rules. */
export const flagsOf = perAccount<Record<CommunityFlag, boolean>>(({ joinedAt }) => {
  // A fraction, not whole days: someone who joined 36 hours ago has 1.5, which sets every flag but
  // `hasConfirmedCommunityProfile`.
  const days = (Date.now() - joinedAt.getTime()) / dayMilliseconds;
  return {
    hasClickedCommunityModalCta: days > 1,
    hasOnboardedCommunity: days > 1,
    hasAcceptedCommunityGuidelines: days > 1,
    hasConfirmedCommunityProfile: days > 200,
    hasSeenCommunityEnabled: days > 1,
    hasSeenPersonalizedTopicTip: days > 1,
  };
});

const acceptanceEvent = 'acceptCommunityGuidelines';

/** What covers the tab until the person agrees. */
export function communityInvitation(account: Account) {
  // Either sign of consent is enough. The button reports `acceptanceEvent`, which is not one of
  // the flags, so the flag alone would miss it.
  if (flagsOf(account).hasAcceptedCommunityGuidelines || hasReported(account, acceptanceEvent)) return undefined;
  return {
    chip: 'New for you',
    title: 'You’re not alone',
    subtitle: [
      'This is where people with cancer, and the people who care for them, talk to each other.',
      'Be kind, don’t share other people’s names, and check with your care team before you change your treatment.',
    ],
    agreeText: 'I agree',
    agreeAction: [
      { type: 'actionableEvent', payload: { eventName: acceptanceEvent, skipQueue: true } },
      { type: 'refetchQueries', payload: { queryKeys: ['navigationStructure'] } },
    ],
  };
}
