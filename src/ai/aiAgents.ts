import type { BooleanFeatureFlag } from '#/base/flags/flagKeys';

/** The assistants that the server may offer, each with the flag that switches it on. */
export const AI_AGENT_FEATURE_FLAGS = {
  'single-medication': 'single-medication-agent',
  'reported-medications': 'reported-medications-agent',
  'reported-symptoms': 'reported-symptoms-agent',
  'article-content': 'article-content-agent',
  'multiple-treatment-sets': 'multiple-treatment-sets-agent',
  'single-treatment-set': 'single-treatment-set-agent',
  'help-me-ask': 'help-me-ask-agent',
  'share-with-care-team': 'help-me-ask-agent',
  'share-to-community': 'help-me-ask-agent',
} as const satisfies Record<string, BooleanFeatureFlag>;

export type AiAgentName = keyof typeof AI_AGENT_FEATURE_FLAGS;

export function isAiAgentName(name: unknown): name is AiAgentName {
  return typeof name === 'string' && Object.hasOwn(AI_AGENT_FEATURE_FLAGS, name);
}

/** What the page that offers an assistant knows. */
export interface AiAgentVariables {
  /** Name key of the medicine on the page. */
  medicationInFocusKey?: string;
  /** Address of the article in view. */
  articleInFocusUrl?: string;
  treatmentSetsInFocusIds?: string[];
  /** The whole answer that a draft is made from. */
  originalAiResponse?: string;
}

interface ContextRule {
  isMet: (variables: AiAgentVariables) => boolean;
  message: string;
}

/** What an assistant can't answer without. Those that are missing here need nothing. */
const CONTEXT_RULES: Partial<Record<AiAgentName, ContextRule>> = {
  'single-medication': {
    isMet: ({ medicationInFocusKey }) => Boolean(medicationInFocusKey),
    message: 'medicationInFocusKey is required for single-medication agent',
  },
  'article-content': {
    isMet: ({ articleInFocusUrl }) => Boolean(articleInFocusUrl),
    message: 'articleInFocusUrl is required for article-content agent',
  },
  'multiple-treatment-sets': {
    isMet: ({ treatmentSetsInFocusIds = [] }) => treatmentSetsInFocusIds.length > 1,
    message: 'Multiple treatmentSetsInFocusIds are required for multiple-treatment-sets agent',
  },
  'single-treatment-set': {
    isMet: ({ treatmentSetsInFocusIds = [] }) => treatmentSetsInFocusIds.length > 0,
    message: 'treatmentSetsInFocusIds is required for single-treatment-set agent',
  },
  'share-with-care-team': needsAnswer('share-with-care-team'),
  'share-to-community': needsAnswer('share-to-community'),
};

function needsAnswer(agentName: AiAgentName): ContextRule {
  return {
    isMet: ({ originalAiResponse }) => Boolean(originalAiResponse),
    message: `An original AI response is required for the ${agentName} help-me-ask sub agent`,
  };
}

/** Whether the assistant can answer on such a page. */
export function validateAgentVariables(
  agentName: string,
  variables: AiAgentVariables,
): { isValid: boolean; errorMessage?: string } {
  const rule = isAiAgentName(agentName) ? CONTEXT_RULES[agentName] : undefined;
  return !rule || rule.isMet(variables) ? { isValid: true } : { isValid: false, errorMessage: rule.message };
}
