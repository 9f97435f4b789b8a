import { navigate, type AppAction } from '../actions';
import type { Api } from '../api';
import type { Account } from '../auth/accounts';
import { anything, boolean, listOf, optional, read, record, text, type Check } from '../input';
import { notFound, Refusal } from '../refusal';
import { earlierAnswers, questionnaires, type Question, type Questionnaire } from './questionnairesData';

type Answer = string | string[];

interface StoredAnswer {
  answer: Answer;
  /** Texts typed under options that allow one. */
  customTextAnswers?: Record<string, unknown>;
}

type Answers = Partial<Record<string, StoredAnswer>>;

/** One person's answers to one part of a questionnaire. */
export interface AnswerRow {
  submitted: Answers | null;
  /** Answers under way: a first pass, a restart, or the edit of submitted ones. */
  draft: Answers | null;
  /** Kept from the first request on, because later ones no longer say so. */
  isOnboarding: boolean;
  /** An update from the timeline ends where it began. */
  isJustUpdated?: boolean;
}

const firstMonthsMilliseconds = 100 * 86_400_000;

const isAnswer: Check<Answer> = (value): value is Answer => text(value) || listOf(text)(value);

export function questionnaireRoutes(api: Api): void {
  const path = '/questionnaire-answers-v2/:name';

  api.get(`${path}/state`, ({ account, params, query }) => {
    const questionnaire = find(params.name);
    const row = rowOf(account, params.name, query.part);
    row.isOnboarding ||= query.isOnboarding === 'true';
    if (questionnaire.isForUpdates && !row.isJustUpdated) row.draft ??= {};
    row.isJustUpdated = false;
    return { data: stateOf(questionnaire, row) };
  });

  api.get(`${path}/question/:key`, ({ account, params, query }) => {
    const question = find(params.name).questions.find(({ key }) => key === params.key);
    if (!question) throw notFound('question');
    return { data: withStoredAnswer(question, rowOf(account, params.name, query.part)) };
  });

  api.post(`${path}/saveAnswer`, ({ account, params, body }) => {
    const questionnaire = find(params.name);
    const { questionKey, part, isOnboarding, ...stored } = read(body, {
      questionKey: text,
      answer: isAnswer,
      customTextAnswers: optional(record),
      part: optional(anything),
      isOnboarding: optional(boolean),
    });
    const question = questionnaire.questions.find(({ key }) => key === questionKey);
    if (!question) throw notFound('question');
    if (!fits(question, stored.answer)) throw new Refusal(400, 'This answer is not among those of the question.');

    const row = rowOf(account, params.name, part);
    row.isOnboarding ||= Boolean(isOnboarding);
    row.draft = { ...(row.draft ?? row.submitted), [questionKey]: stored };
    if (!openQuestion(questionnaire, row.draft) && !questionnaire.hasReview) submit(row);
    return { data: stateOf(questionnaire, row) };
  });

  /** Gives up an edit first; the submitted answers only when there is none. */
  api.delete(path, ({ account, params, query }) => {
    find(params.name);
    const row = rowOf(account, params.name, query.part);
    if (row.draft) row.draft = null;
    else row.submitted = null;
  });

  api.post(`${path}/finalize`, ({ account, params, body }) => {
    const questionnaire = find(params.name);
    const { part, isLongitudinalJourney } = read(body, { part: optional(anything), isLongitudinalJourney: optional(boolean) });
    const row = rowOf(account, params.name, part);
    if (row.draft && openQuestion(questionnaire, row.draft)) throw new Refusal(409, 'Some questions haven’t been answered yet.');
    submit(row);
    const appAction = isLongitudinalJourney ? backToJourney : followUpOf(questionnaire, row);
    return { data: { action: { type: 'done', appAction } } };
  });

  api.get(`${path}/summary`, ({ account, params, query }) => {
    const questionnaire = find(params.name);
    const row = rowOf(account, params.name, query.part);
    const answers = row.draft ?? row.submitted ?? {};
    const summary = askedQuestions(questionnaire, answers)
      .filter(({ key, type }) => type !== 'info' && answers[key])
      .map((question) => ({
        questionKey: question.key,
        summary: `${question.label}: ${inWords(question, answers[question.key])}`,
      }));
    return { data: { summary, ...rowMarks(params.name) } };
  });

  api.post(`${path}/restart`, ({ account, params, body }) => {
    const questionnaire = find(params.name);
    const row = rowOf(account, params.name, read(body, { part: optional(anything) }).part);
    row.draft = {};
    return { data: { ...stateOf(questionnaire, row), ...rowMarks(params.name) } };
  });
}

export function hasFinishedQuestionnaire(account: Account, name: string): boolean {
  return Boolean(rowOf(account, name, undefined).submitted);
}

const backToJourney = navigate('LongitudinalJourneyPostQuestionnaireLoaderPage', {
  stepKey: 'diagnosisDetails',
  sectionKey: 'clinicalDetails',
});

/** An answer as the person reads it; nothing before they have sent their answers. */
export function answerInWords(account: Account, name: string, questionKey: string): string | undefined {
  const question = find(name).questions.find(({ key }) => key === questionKey);
  const answer = rowOf(account, name, undefined).submitted?.[questionKey];
  return question && answer && inWords(question, answer);
}

function find(name: string | undefined): Questionnaire {
  const questionnaire = questionnaires.get(name ?? '');
  if (!questionnaire) throw notFound('questionnaire');
  return questionnaire;
}

function rowOf(account: Account, name = '', part: unknown): AnswerRow {
  const { questionnaires: rows, joinedAt } = account;
  const key = `${name} ${JSON.stringify(part ?? '')}`;
  const isKnown = joinedAt.getTime() < Date.now() - firstMonthsMilliseconds;
  const row = rows.get(key) ?? { submitted: (isKnown && earlierAnswers(account)[name]) || null, draft: null, isOnboarding: false };
  rows.set(key, row);
  return row;
}

/** The app hands these back unread. */
function rowMarks(name = '') {
  return { rowId: `${name}-answers`, propertyHash: 'edition-1' };
}

function submit(row: AnswerRow): void {
  row.submitted = row.draft ?? row.submitted ?? {};
  row.draft = null;
  row.isJustUpdated = true;
}

function stateOf(questionnaire: Questionnaire, row: AnswerRow) {
  const { isSurvey, isDiagnosticQuestionnaire } = questionnaire;
  const status = row.draft ? 'inProgress' : row.submitted ? 'completed' : 'unstarted';
  return { isSurvey, isDiagnosticQuestionnaire, questionnaireStatus: status, action: nextStep(questionnaire, row) };
}

function nextStep(questionnaire: Questionnaire, row: AnswerRow) {
  if (questionnaire.isReplaced) {
    return { type: 'invalidStateReset', message: 'We have new questions for you. Please start again from the beginning.' };
  }
  if (row.submitted && !row.draft) {
    return {
      type: 'done',
      appAction: followUpOf(questionnaire, row),
      completionText: 'You’ve answered every question.',
      buttonText: 'Back',
      payload: questionnaire.isSurvey ? reportedSymptoms(row.submitted) : questionnaire.verdict?.(row.submitted),
    };
  }
  const question = openQuestion(questionnaire, row.draft ?? {});
  return question ? { type: 'question', payload: withStoredAnswer(question, row) } : { type: 'review' };
}

function followUpOf({ followUp }: Questionnaire, { isOnboarding }: AnswerRow): AppAction | AppAction[] | undefined {
  return isOnboarding ? navigate('InterestedInFeatures', { isOnboarding: true }) : followUp;
}

function openQuestion(questionnaire: Questionnaire, answers: Answers): Question | undefined {
  return askedQuestions(questionnaire, answers).find(({ key }) => !answers[key]);
}

function askedQuestions({ questions }: Questionnaire, answers: Answers): Question[] {
  return questions.filter(({ onlyAfter }) => !onlyAfter || answers[onlyAfter.question]?.answer === onlyAfter.answer);
}

function withStoredAnswer({ label: _label, onlyAfter: _onlyAfter, ...question }: Question, row: AnswerRow) {
  const stored = (row.draft ?? row.submitted)?.[question.key];
  return { ...question, currentAnswer: stored?.answer, customTextAnswers: stored?.customTextAnswers };
}

function fits(question: Question, answer: Answer): boolean {
  const options = optionsOf(question);
  const isOption = (key: string) => options.some((one) => one.key === key);
  if (question.type === 'multiple') return Array.isArray(answer) && answer.length > 0 && answer.every(isOption);
  if (Array.isArray(answer)) return false;
  if (question.type === 'single') return isOption(answer) || (options.some(({ type }) => type) && isDate(answer));
  return !question.required || answer.trim() !== '';
}

function optionsOf({ answers = [], answerGroups = [] }: Question) {
  return [...answers, ...answerGroups.flat()];
}

function isDate(answer: string): boolean {
  return /^\d{4}-\d\d-\d\dT/.test(answer) && !Number.isNaN(Date.parse(answer));
}

function inWords(question: Question, stored: StoredAnswer | undefined): string {
  const keys = [stored?.answer ?? []].flat();
  const words = keys.map((key) => {
    const label = optionsOf(question).find((one) => one.key === key)?.text;
    const added = stored?.customTextAnswers?.[key];
    if (label) return text(added) && added ? `${label} (${added})` : label;
    return isDate(key) ? new Date(key).toLocaleDateString('en-US', { month: 'long', year: 'numeric' }) : key;
  });
  return words.join(', ') || 'no answer';
}

function reportedSymptoms(answers: Answers) {
  const reported = Object.entries(answers).filter(([, stored]) => stored?.answer === 'much');
  return { badSymptoms: Object.fromEntries(reported.map(([key]) => [key, true])), newSymptoms: {} };
}
