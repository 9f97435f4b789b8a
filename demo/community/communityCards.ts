import { navigate, toast, type AppAction } from '../actions';
import type { Account } from '../auth/accounts';
import type { PageElement } from '../content/homeData';
import type { CommunityStore } from './CommunityStore';

const draft = `I have a question for everyone.

1. How did you tell your family about your treatment?
2. What do you wish someone had asked you?`;

/** What Home holds of the community. */
export function communityCards({ identity }: Account, origin: string): PageElement[] {
  return [askOthersCard(origin), ...(identity.email === 'patient@example.com' ? [answerVoteCard] : [])];
}

/** Offers a draft, as an answer of the AI does. */
function askOthersCard(origin: string): PageElement {
  const share = navigate('ShareToCommunity', {
    agentName: 'share-to-community',
    multiAgentName: 'help-me-ask',
    responseId: 1,
    communityActivity: { content: draft },
  });
  return {
    type: 'smallCard',
    key: 'ask-others',
    title: 'Ask people who’ve been there',
    body: 'We’ve drafted a question to get you started. Make it your own.',
    heroImageUrl: `${origin}/media/two-cups`,
    action: share,
  };
}

/** Opens a post with an answer to it, and a thank-you that only needs to be sent. */
export function openAnswer({ post, answer }: NonNullable<ReturnType<CommunityStore['latestAnswerTo']>>): AppAction {
  return navigate('ReactionList', {
    feedId: post.feedId,
    activityId: post.id,
    reactionId: answer.id,
    replyPrefillType: 'thanks',
  });
}

/** Asks whether an answer to one of the sample posts has helped. */
const answerVoteCard: PageElement = {
  type: 'smallCard',
  key: 'answer-vote',
  title: 'Did Clara’s answer about your hair help?',
  buttons: [
    { text: 'Yes', action: vote('helpful') },
    { text: 'Not really', action: vote('unhelpful') },
  ],
  action: navigate('ReactionList', { feedId: 'breast-cancer', activityId: 'silver-hair' }),
};

function vote(voteType: string): AppAction[] {
  return [{ type: 'acceptedAnswersVote', payload: { reactionId: 'curly-hair', voteType } }, toast('Thanks for letting us know.')];
}
