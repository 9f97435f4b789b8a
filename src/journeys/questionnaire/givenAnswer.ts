import { isValid, parseISO } from 'date-fns';

import type { QuestionnaireAnswerBody } from './questionnaireService';
import { ensureAnswerIsArray, type QuestionnaireAnswerOption, type QuestionnaireQuestion } from './questionnaireState';

/** What a page has been told so far. */
export interface GivenAnswer {
  /** The keys of the chosen options, or what was typed as the only element. */
  selectedAnswer: string[];
  /** Texts typed under options, by the options' keys. */
  customTextAnswers: Record<string, string>;
  /** Dates picked for options, by the options' keys. */
  dateTimeAnswers: Record<string, Date>;
}

/** The answer that is stored for a question, as its page shows it. */
export function storedAnswer(question: QuestionnaireQuestion): GivenAnswer {
  const selectedAnswer = ensureAnswerIsArray(question.currentAnswer);
  const texts = Object.entries(question.customTextAnswers ?? {}).map(([key, text]) => [key, String(text)]);
  const answer = { selectedAnswer, customTextAnswers: Object.fromEntries(texts), dateTimeAnswers: {} };
  if (question.type !== 'single') return answer;

  const dated = question.answers.find(({ type }) => type);
  const date = selectedAnswer.find((text) => isStoredDate(text, question.answers));
  return dated && date
    ? { ...answer, selectedAnswer: [dated.key], dateTimeAnswers: { [dated.key]: parseISO(date) } }
    : answer;
}

/** Keys may look like dates too: "2" or "2024". */
function isStoredDate(text: string, options: QuestionnaireAnswerOption[]): boolean {
  return /^\d{4}-\d\d-\d\d(T|$)/.test(text) && isValid(parseISO(text)) && !options.some(({ key }) => key === text);
}

/** The answer as it is sent. */
export function answerFields(
  { type }: QuestionnaireQuestion,
  { selectedAnswer, customTextAnswers, dateTimeAnswers }: GivenAnswer,
): Pick<QuestionnaireAnswerBody, 'answer' | 'customTextAnswers'> {
  const [first = ''] = selectedAnswer;
  if (type === 'info') return { answer: 'seen' };
  if (type === 'text') return { answer: first.trim() };

  const answer = type === 'multiple' ? selectedAnswer : (dateTimeAnswers[first]?.toISOString() ?? first);
  const typed = selectedAnswer.map((key) => [key, customTextAnswers[key]?.trim()]).filter(([, text]) => text);
  return { answer, customTextAnswers: typed.length > 0 ? Object.fromEntries(typed) : undefined };
}

/** Whether "Next" may send the answer. A text says what is missing. */
export function validateAnswer(question: QuestionnaireQuestion, given: GivenAnswer): boolean | string {
  const { selectedAnswer, dateTimeAnswers } = given;
  if (question.type === 'info') return true;
  if (question.type === 'single' && selectedAnswer[0] !== undefined) {
    const { key, type } = question.answers.find((option) => option.key === selectedAnswer[0]) ?? {};
    return !type || (key !== undefined && dateTimeAnswers[key] !== undefined) || 'Please choose a date to continue';
  }
  if (question.type !== 'text') return selectedAnswer.length > 0;
  return !question.required || Boolean(selectedAnswer[0]?.trim()) || 'Please provide an answer to continue';
}
