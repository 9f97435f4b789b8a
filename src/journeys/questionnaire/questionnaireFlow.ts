import { CommonActions, type NavigationAction, type NavigationState } from '@react-navigation/native';

import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { resetToHomeAction, type RouteToOpen } from '#/navigation/nestedNavigation';

import type { AnswerMarks } from './questionnaireState';

/** What each screen of a questionnaire hands on to the next. */
export type QuestionnaireFlow = {
  questionnaireName: string;
  /** Selects the part of the questionnaire's answers that is worked on. */
  part?: string | number;
  isSurvey?: boolean;
  isOnboarding?: boolean;
  isLongitudinalJourney?: boolean;
  /** Changes the clinical details of the timeline. */
  isTimelineUpdate?: boolean;
  isModalPresentation?: boolean;
  hideCancelButton?: boolean;
  forceUserForward?: boolean;
  /** Where the close button leads. */
  cancelAction?: DataDrivenAction;
};

export interface QuestionnaireRouteParams extends QuestionnaireFlow, AnswerMarks {
  /** Shows the answers of a finished questionnaire instead of its last page. */
  forceNavigateToSummary: boolean;
  question: unknown;
  /** Without `question`, the page fetches this one so that its answer can be changed. */
  questionKey: string;
  isFirstQuestion: boolean;
  /** False when nothing has been answered yet, so that closing the questionnaire loses nothing. */
  hasAnswers: boolean;
  /** The question came up because an answer was changed. */
  followsEdit: boolean;
  currentQuestionNumber: number;
}

/** What the page of a question hands on. */
export function pageFlowOf(params: Partial<QuestionnaireRouteParams>): QuestionnaireFlow {
  return flowOf({ ...params, questionnaireName: params.questionnaireName ?? 'NOT_FOUND' });
}

export function flowOf({
  questionnaireName = '',
  part,
  isSurvey,
  isOnboarding,
  isLongitudinalJourney,
  isTimelineUpdate,
  isModalPresentation,
  hideCancelButton,
  forceUserForward,
  cancelAction,
}: Partial<QuestionnaireRouteParams>): QuestionnaireFlow {
  return {
    questionnaireName,
    part,
    isSurvey,
    isOnboarding,
    isLongitudinalJourney,
    isTimelineUpdate,
    isModalPresentation,
    hideCancelButton,
    forceUserForward,
    cancelAction,
  };
}

/** Whether a page was opened to change the answer to its question. */
export const isEdit = ({ questionKey, question }: Partial<QuestionnaireRouteParams>) => Boolean(questionKey) && !question;

export const questionPageName = ({ isModalPresentation }: QuestionnaireFlow) =>
  isModalPresentation ? 'QuestionnairePageModal' : 'QuestionnairePage';

const QUESTION_ROUTES = /^Questionnaire((Loader|Page)(Modal)?|Summary(Entry)?)$/;

/** Closes all pages with questions, and the review that an answer was changed from: `navigation.dispatch(leaveQuestions())`. A page to be opened instead can be named. */
export function leaveQuestions(next: RouteToOpen[] = []) {
  return (state: Readonly<NavigationState>): NavigationAction => {
    const routes = [...state.routes.filter(({ name }) => !QUESTION_ROUTES.test(name)), ...next];
    return routes.length > 0
      ? CommonActions.reset({ ...state, index: routes.length - 1, routes })
      : resetToHomeAction();
  };
}
