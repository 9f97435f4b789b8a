import type { GivenAnswer } from '../givenAnswer';
import type { QuestionnaireQuestion } from '../questionnaireState';

/** What the page of a question gives to its parts. It owns the answer until that is sent. */
export interface QuestionProps<Question extends QuestionnaireQuestion = QuestionnaireQuestion> {
  question: Question;
  given: GivenAnswer;
  changeAnswer: (changes: Partial<GivenAnswer>) => void;
  answerQuestion: (given: GivenAnswer) => void;
  /** An answer or a cancellation is on its way. */
  pendingQuery: boolean;
  currentQuestionNumber: number;
  isOnboarding?: boolean;
}
