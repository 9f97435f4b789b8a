/*
 * Saves an answer, cancels the questionnaire or goes back from the page of a question. Saving and
 * cancelling run through the same `saveAndGoOn`, as a task and a way on: `saveAnswer` with
 * `nextStep.goOn`, or `cancel` with `leave`. The action that the server returns for an answer
 * feeds both the refresh and the way on. Whether leaving deletes answers hangs on `keepsAnswers`,
 * which the warning and the deletion both consult.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { invalidateQueries } from '#/base/queries/queryClient';
import { confirmDiscardChanges } from '#/design/dialogs';
import { usePageSave } from '#/design/page/usePageSave';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { useAppRoute } from '#/navigation/useAppRoute';

import { answerFields, type GivenAnswer } from './givenAnswer';
import { logQuestionEvent } from './questionnaireEvents';
import { pageFlowOf, isEdit, leaveQuestions, type QuestionnaireRouteParams } from './questionnaireFlow';
import { questionnaireService } from './questionnaireService';
import type { QuestionnaireQuestion } from './questionnaireState';
import { discardAnswers } from './refreshAfterAnswers';
import { useNextStep } from './useNextStep';

/** What people can do on the page of a question. While one thing is under way, taps on others are ignored. */
export function useAnswerQuestion(question: QuestionnaireQuestion) {
  const { params } = useAppRoute<QuestionnaireRouteParams>();
  const navigation = useNavigation();
  const nextStep = useNextStep(question.key);
  const [error, setError] = useState<string | null>(null);
  const [hasAnswered, setHasAnswered] = useState(false);
  const flow = pageFlowOf(params);
  const { questionnaireName, part } = flow;
  const eventData = { questionnaireName, questionKey: question.key };

  const { isSaving, saveAndGoOn } = usePageSave({
    report: reportFailure,
    showFailure: setError,
    failure: 'Your answer could not be saved.',
  });

  function reportFailure(cause: unknown) {
    logQuestionEvent({ ...flow, questionKey: question.key, actionName: 'Error' });
    trackError(cause);
  }

  async function saveAnswer(given: GivenAnswer) {
    // Set before the request, so that an answer whose saving fails still counts as one that could
    // be lost when `confirmThen` asks.
    setHasAnswered(true);
    logEvent('user-questionnaireSaveAnswer', eventData);
    setError(null);
    const { action } = await questionnaireService.saveAnswer(questionnaireName, {
      questionKey: question.key,
      ...answerFields(question, given),
      part,
      rowId: params.rowId,
      propertyHash: params.propertyHash,
      isOnboarding: Boolean(flow.isOnboarding),
      isLongitudinalJourney: Boolean(flow.isLongitudinalJourney),
      isTimelineUpdate: Boolean(flow.isTimelineUpdate),
    });
    // The summary isn't waited for, but `nextStep.refresh` is: a finished questionnaire is closed
    // in there, and `goOn` does nothing for it.
    void invalidateQueries(['questionnaireSummary']);
    await nextStep.refresh(action);
    return action;
  }

  /** Who came to change an answer keeps all of them, also when that has raised a new question. Others give them up. */
  const keepsAnswers = isEdit(params) || params.followsEdit;
  async function discard() {
    // A failed deletion goes to `reportFailure` instead of rejecting, so it doesn't keep anyone on
    // the page.
    if (!keepsAnswers) await discardAnswers(flow, { onFailure: reportFailure });
  }

  /** Nobody loses answers without having been asked. */
  function confirmThen(leave: () => void) {
    // Unless answers are kept, a missing `hasAnswers` counts as yes. It takes an explicit `false`,
    // and no answer sent from this page, to leave without being asked.
    const losesAnswers = !keepsAnswers && (hasAnswered || params.hasAnswers !== false);
    confirmDiscardChanges(losesAnswers, {
      alertBody: 'The answers that you have given so far will be deleted.',
      onPressOk: leave,
      onNothingToDiscard: leave,
    });
  }

  async function cancel() {
    logEvent('user-questionnaireCancel', eventData);
    logQuestionEvent({ ...flow, questionKey: question.key, actionName: 'Cancel' });
    await discard();
  }

  async function leave() {
    if (isDataDrivenAction(params.cancelAction)) await executeAction(params.cancelAction);
    // The cancel action may have led elsewhere already. The page is then out of focus, and going
    // back from it would disturb the screen that has just opened.
    if (!navigation.isFocused()) return;
    if (isEdit(params)) navigation.goBack();
    else navigation.dispatch(leaveQuestions());
  }

  function goBack() {
    if (!navigation.isFocused()) return;
    logEvent('user-questionnaireGoBack', eventData);
    navigation.goBack();
  }

  return {
    pendingQuery: isSaving,
    error,
    setError,
    answerQuestion: (given: GivenAnswer) => void saveAndGoOn(() => saveAnswer(given), nextStep.goOn),
    confirmThen,
    cancel: () => confirmThen(() => void saveAndGoOn(cancel, leave)),
    discard,
    goBack,
  };
}
