import { StackActions, useNavigation } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { navigateByKey } from '#/navigation/navigateByKey';
import { navigationService } from '#/navigation/navigationService';
import type { RootNavigation } from '#/navigation/routeTypes';
import { useAppRoute } from '#/navigation/useAppRoute';
import { showAlert } from '#/platform/alerts';

import { postFinalizeQuestionnaire } from './finalizeQuestionnaire';
import { useInFlightQuestionnaire } from './inFlightQuestionnaireService';
import { flowOf, leaveQuestions, questionPageName, type QuestionnaireRouteParams } from './questionnaireFlow';
import type { DoneAction, QuestionnaireAction } from './questionnaireState';
import { refreshAppActions } from './refreshAfterAnswers';

/** Leads on from the page of a question to what the server names once that is answered. */
export function useNextStep(answeredKey: string): (action: QuestionnaireAction) => unknown {
  const { params } = useAppRoute<QuestionnaireRouteParams>();
  const navigation = useNavigation<RootNavigation>();
  const { setInFlightQuestionnaire, completeInFlightQuestionnaire } = useInFlightQuestionnaire();
  const { rowId, propertyHash, currentQuestionNumber = 1 } = params;
  const flow = flowOf(params);
  const { questionnaireName, part } = flow;

  return async (action) => {
    if (action.type === 'question') return openQuestion(action.questionKey, action.payload);
    await refreshAppActions();
    if (action.type === 'review') navigation.dispatch(leaveQuestions([{ name: 'QuestionnaireSummary', params: flow }]));
    else if (action.type === 'done') await finish(action);
    else startAgain(action.message);
  };

  /** Returns to the question's page when that is still open. In a timeline update, a question may come twice. */
  function openQuestion(questionKey: string, question: unknown) {
    const name = questionPageName(flow);
    const nextNumber = currentQuestionNumber + 1;
    const next = { ...flow, question, questionKey, isFirstQuestion: false, currentQuestionNumber: nextNumber };
    if (flow.isTimelineUpdate) navigation.dispatch(StackActions.push(name, next));
    else navigation.dispatch(navigateByKey({ name, key: questionKey, params: next }));
  }

  async function finish({ appAction }: DoneAction) {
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
    showAlert({ title: message, buttons: [{ text: 'OK', onPress: () => void navigationService.resetToHome() }] });
  }
}
