/*
 * Splits what follows a saved answer into two halves, `refresh` and then `goOn`, both fed with the
 * action from the server. Another question needs no refresh and is simply opened. A review or an
 * invalid state has the app actions refreshed before `goOn` moves on, while a finished
 * questionnaire is closed within `refresh` and leaves `goOn` nothing to do.
 */
import { StackActions, useNavigation } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { navigateByKey } from '#/navigation/navigateByKey';
import { navigationService } from '#/navigation/navigationService';
import type { RootNavigation } from '#/navigation/routeTypes';
import { useAppRoute } from '#/navigation/useAppRoute';
import { showAlert } from '#/platform/alerts';

import { postFinalizeQuestionnaire } from './endQuestionnaire';
import { useInFlightQuestionnaire } from './inFlightQuestionnaireService';
import { pageFlowOf, isEdit, leaveQuestions, questionPageName, type QuestionnaireRouteParams } from './questionnaireFlow';
import type { DoneAction, QuestionnaireAction } from './questionnaireState';
import { refreshAppActions } from './refreshAfterAnswers';

/** What follows an answer. The refreshes are due also when the person has left the page meanwhile; the way on isn't. */
interface NextStep {
  refresh: (action: QuestionnaireAction) => Promise<void>;
  goOn: (action: QuestionnaireAction) => void;
}

/** Leads on from the page of a question to what the server names once that is answered. */
export function useNextStep(answeredKey: string): NextStep {
  const { params } = useAppRoute<QuestionnaireRouteParams>();
  const navigation = useNavigation<RootNavigation>();
  const { setInFlightQuestionnaire, completeInFlightQuestionnaire } = useInFlightQuestionnaire();
  // Without a number in the route this page counts as 1, so the next question gets 2.
  const { rowId, propertyHash, currentQuestionNumber = 1 } = params;
  const flow = pageFlowOf(params);
  const { questionnaireName, part } = flow;

  return {
    async refresh(action) {
      if (action.type === 'question') return;
      await refreshAppActions();
      if (action.type === 'done') await finish(action);
    },
    goOn(action) {
      if (action.type === 'question') openQuestion(action.questionKey, action.payload);
      else if (action.type === 'review') navigation.dispatch(leaveQuestions([{ name: 'QuestionnaireSummary', params: flow }]));
      else if (action.type === 'invalidStateReset') startAgain(action.message);
    },
  };

  /** Returns to the question's page when that is still open. In a timeline update, a question may come twice. */
  function openQuestion(questionKey: string, question: unknown) {
    const name = questionPageName(flow);
    const nextNumber = currentQuestionNumber + 1;
    // Once set, the mark passes on to each further page, so a chain of questions raised by one
    // edit still counts as part of it, and cancelling on the last of them deletes nothing.
    const followsEdit = isEdit(params) || params.followsEdit;
    const next = { ...flow, question, questionKey, followsEdit, isFirstQuestion: false, currentQuestionNumber: nextNumber };
    if (flow.isTimelineUpdate) navigation.dispatch(StackActions.push(name, next));
    else navigation.dispatch(navigateByKey({ name, key: questionKey, params: next }));
  }

  async function finish({ appAction }: DoneAction) {
    // Recorded as in flight first, because the finalizing is given the function that completes
    // that record.
    setInFlightQuestionnaire({ questionnaireName, part, rowId, appAction });
    await postFinalizeQuestionnaire({
      completeInFlightQuestionnaire,
      inFlightQuestionnaire: { appAction },
      navigation,
    });
  }

  function startAgain(message: string) {
    trackError('Invalid questionnaire state', {
      questionnaireName,
      questionKey: answeredKey,
      part,
      rowId,
      propertyHash,
    });
    // The way Home hangs on pressing OK, so the page stays where it is until the message has been
    // answered. The loader, by contrast, resets first and shows its alert afterwards.
    showAlert({ title: message, buttons: [{ text: 'OK', onPress: () => void navigationService.resetToHome() }] });
  }
}
