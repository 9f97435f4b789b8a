import type { Account } from '../auth/accounts';
import { navigate, type AppAction } from '../actions';
import { medicinesOf } from '../medications/sampleMedicines';
import { symptomsOf } from '../symptoms/log';

interface Agent {
  name: string;
  buttonLabel: string;
  promptTitle: string;
  loadingWords: string[];
  /** Those without a rule are open to everybody. */
  isFor?: (account: Account) => boolean;
  share?: { label: string; onPress: AppAction };
}

const agents: Agent[] = [
  {
    name: 'reported-medications',
    buttonLabel: 'Sum up my medications',
    promptTitle: 'What you take, at a glance',
    loadingWords: ['Looking at your list', 'Counting doses', 'Writing it down'],
    isFor: (account) => {
      const { medicines, regimens } = medicinesOf(account);
      return medicines.length + regimens.length > 0;
    },
  },
  {
    name: 'reported-symptoms',
    buttonLabel: 'Sum up my symptoms',
    promptTitle: 'How the last few weeks have been',
    loadingWords: ['Reading your log', 'Looking for patterns', 'Writing it down'],
    isFor: (account) => symptomsOf(account).length > 0,
  },
  {
    name: 'single-medication',
    buttonLabel: 'Tell me about this medicine',
    promptTitle: 'This medicine and you',
    loadingWords: ['Looking it up', 'Looking at your list', 'Writing it down'],
  },
  {
    name: 'single-treatment-set',
    buttonLabel: 'Explain this treatment',
    promptTitle: 'What this treatment is about',
    loadingWords: ['Reading up on it', 'Picking what matters', 'Writing it down'],
  },
  {
    name: 'multiple-treatment-sets',
    buttonLabel: 'Compare these treatments',
    promptTitle: 'These treatments, side by side',
    loadingWords: ['Reading about each of them', 'Putting them side by side', 'This one takes a little longer'],
  },
  {
    name: 'article-content',
    buttonLabel: 'Sum up this article',
    promptTitle: 'The article in a nutshell',
    loadingWords: ['Reading the article', 'Picking what matters', 'Writing it down'],
  },
];

const subAgents: Agent[] = [
  {
    name: 'share-with-care-team',
    buttonLabel: 'Help me ask my care team',
    promptTitle: 'Questions for your care team',
    loadingWords: ['Thinking of questions', 'Putting them in order', 'Writing an email'],
    share: {
      label: 'Share with care team',
      onPress: {
        type: 'modal',
        payload: { type: 'shareWithCareTeam', agentName: 'share-with-care-team', multiAgentName: 'help-me-ask' },
      },
    },
  },
  {
    name: 'share-to-community',
    buttonLabel: 'Help me ask the community',
    promptTitle: 'A question for the community',
    loadingWords: ['Thinking of a question', 'Finding friendly words', 'Writing it down'],
    share: {
      label: 'Share to community',
      onPress: navigate('ShareToCommunity', { agentName: 'share-to-community', multiAgentName: 'help-me-ask' }),
    },
  },
];

export function singleAgents(account: Account) {
  return Object.fromEntries(agents.map((agent) => [agent.name, propertiesOf(agent, account)]));
}

export const helpMeAsk = (account: Account) => ({
  type: 'multi',
  agentName: 'help-me-ask',
  subAgents: subAgents.map((agent) => propertiesOf(agent, account)),
  isEligible: true,
});

/** What a button hands on of the assistant that it opens. */
export function presentationOf(agentName: string) {
  const agent = agents.find(({ name }) => name === agentName);
  if (!agent) throw new Error(`There is no assistant ${agentName}.`);
  return present(agent);
}

const propertiesOf = (agent: Agent, account: Account) => ({ ...present(agent), isEligible: agent.isFor?.(account) ?? true });

function present({ name, isFor: _, share, ...texts }: Agent) {
  return {
    type: 'single',
    agentName: name,
    agentNameString: 'Zorvane AI',
    ...texts,
    responseLegal: 'This is sample text, not medical advice. Please talk to your care team before you change anything.',
    errorMessage: 'Sorry, we couldn’t write an answer. Please try again.',
    networkErrorMessage: 'You seem to be offline. You can pick up where you left off once you’re connected again.',
    ...(share && { shareButtonConfig: share }),
  };
}
