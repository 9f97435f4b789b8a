import { areAgentPropertiesValid, readAgentProperties } from './agentProperties';
import { validateAgentVariables, type AiAgentVariables } from './aiAgents';
import { getTextToDisplay, isHelpMeAskResponse, isSingleAgentResponse } from './answers';

test.each<[agentName: string, AiAgentVariables, errorMessage: string | undefined]>([
  ['single-medication', { medicationInFocusKey: '' }, 'medicationInFocusKey is required for single-medication agent'],
  ['single-medication', { medicationInFocusKey: 'm-ibuprofen' }, undefined],
  ['article-content', {}, 'articleInFocusUrl is required for article-content agent'],
  ['single-treatment-set', { treatmentSetsInFocusIds: [] }, 'treatmentSetsInFocusIds is required for single-treatment-set agent'],
  [
    'multiple-treatment-sets',
    { treatmentSetsInFocusIds: ['a'] },
    'Multiple treatmentSetsInFocusIds are required for multiple-treatment-sets agent',
  ],
  ['multiple-treatment-sets', { treatmentSetsInFocusIds: ['a', 'b'] }, undefined],
  ['share-to-community', {}, 'An original AI response is required for the share-to-community help-me-ask sub agent'],
  ['help-me-ask', {}, undefined],
  ['constructor', {}, undefined],
])('%s with %j', (agentName, variables, errorMessage) => {
  expect(validateAgentVariables(agentName, variables).errorMessage).toBe(errorMessage);
});

const single = {
  type: 'single',
  agentName: 'reported-symptoms',
  agentNameString: 'AI',
  buttonLabel: '',
  promptTitle: 'Title',
  loadingWords: [],
  responseLegal: '',
  errorMessage: '',
  networkErrorMessage: '',
};
const multi = { type: 'multi', agentName: 'help-me-ask', subAgents: [{ ...single, type: 'multi' }], isEligible: false };

test.each<[what: string, properties: object, isValid: boolean]>([
  ['empty texts', single, true],
  ['a missing text', { ...single, networkErrorMessage: null }, false],
  ['a text that is none', { ...single, promptTitle: {} }, false],
  ['several assistants', multi, true],
  ['assistants in no list', { ...multi, subAgents: {} }, false],
  ['an incomplete one among them', { ...multi, subAgents: [single, { ...single, loadingWords: undefined }] }, false],
  ['an unknown kind', { ...single, ...multi, type: 'other' }, false],
])('properties with %s', (_what, properties, isValid) => {
  expect(areAgentPropertiesValid(readAgentProperties(properties))).toBe(isValid);
});

test('answers are told apart, and shown as text', () => {
  const answer = { response: 'Text', responseId: 1, isUpvoted: null };
  expect([answer, { ...answer, isUpvoted: undefined }, null].map(isSingleAgentResponse)).toEqual([true, false, false]);

  const email = { subject: 'Subject', body: 'Body' };
  const both = { primer: 'Primer', questions: 'Questions', email, post: { content: 'Post' } };
  expect(isHelpMeAskResponse({ ...answer, response: both })).toBe(true);
  expect(isHelpMeAskResponse(answer)).toBe(false);
  const { questions: _, ...post } = both;
  expect([both, post, 'Text', { primer: 'Primer' }].map(getTextToDisplay)).toEqual([
    'Primer\n\nQuestions',
    'Primer\n\nPost',
    'Text',
    '',
  ]);
});
