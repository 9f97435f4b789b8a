/*
 * Lets people cancel, submit, restart or edit a questionnaire from its summary. Cancelling and
 * restarting share one `usePageSave`; submitting has another, with its own way of failing, but
 * both are given the same `flag`, so that either knows when the other is busy. Each call passes a
 * task and a way on, and the way on receives what the task returns, such as the state after a
 * restart or the function that opens the last page.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { SECOND_MILLIS } from '#/base/time';
import { confirmDiscardChanges } from '#/design/dialogs';
import { usePageSave } from '#/design/page/usePageSave';
import { useToast } from '#/design/toast/toastContext';
import { navigationService } from '#/navigation/navigationService';
import type { RootNavigation } from '#/navigation/routeTypes';
import { showAlert } from '#/platform/alerts';

import { finalizeQuestionnaire } from './endQuestionnaire';
import { inFlightQuestionnaireService } from './inFlightQuestionnaireService';
import { logQuestionnaireEvent } from './questionnaireEvents';
import type { QuestionnaireFlow } from './questionnaireFlow';
import { questionnaireService } from './questionnaireService';
import type { AnswerMarks, QuestionnaireState } from './questionnaireState';
import { discardAnswers, refreshAfterQuestionnaire, refreshAppActions } from './refreshAfterAnswers';

/** What can be done with the answers to a questionnaire: one thing at a time. */
export function useSummaryActions(flow: QuestionnaireFlow, { rowId, propertyHash }: AnswerMarks = {}) {
  const { questionnaireName, part, isSurvey, isLongitudinalJourney } = flow;
  const navigation = useNavigation<RootNavigation>();
  const { displayToast } = useToast();
  const flag = useState(false);
  const { isSaving, saveAndGoOn } = usePageSave({ flag });
  const submission = usePageSave({
    flag,
    report: reportLostSubmission,
    showFailure: giveUpSubmission,
    failure: 'Your answers could not be submitted.',
  });

  const logSummaryEvent = (action: string) =>
    logQuestionnaireEvent('Summary', action, questionnaireName, { isSurvey, eventData: { isLongitudinalJourney } });

  function reportFailure(error: unknown) {
    logSummaryEvent('Error');
    trackError(error);
  }

  /** The answers may have arrived all the same: Home would go on asking for them. */
  function reportLostSubmission(error: unknown) {
    reportFailure(error);
    void refreshAfterQuestionnaire();
  }

  async function discard() {
    await discardAnswers(flow, {
      onSuccess() {
        // Logged only when the deletion has gone through. A failure logs `Error` instead and
        // doesn't stop the way Home.
        logEvent(`user-${questionnaireName}QuestionnaireCancelled`);
        logSummaryEvent('Cancel');
      },
      onFailure: reportFailure,
    });
  }

  async function giveUpSubmission() {
    await navigationService.resetToHome();
    showAlert({ title: 'An unknown error occurred, please try again.' });
  }

  /** Whoever has gone on decides when they are led to what follows. The app catches up with their answers anyway. */
  function tellSubmission(openLastPage: () => Promise<void>) {
    // The record is completed right away, since `openLastPage` runs only if someone presses
    // Continue on the toast.
    inFlightQuestionnaireService.completeInflightQuestionnaire();
    void refreshAfterQuestionnaire();
    const goOn = { label: 'Continue', onPress: () => void openLastPage() };
    displayToast({ message: 'Your answers have been submitted.', action: goOn, duration: 12 * SECOND_MILLIS });
  }

  async function restart() {
    const state = await questionnaireService.restart(questionnaireName, part);
    logEvent(`user-${questionnaireName}QuestionnaireRestart`);
    await refreshAppActions();
    return state;
  }

  function openFirstQuestion({ action, ...marks }: QuestionnaireState) {
    // When the state names no question, the page gets `undefined` and has to load what comes next
    // by itself.
    const question = action.type === 'question' ? action.payload : undefined;
    // The marks come from the restarted state and not from the arguments of the hook, which belong
    // to the answers before the restart.
    navigation.replace('QuestionnairePage', {
      ...flow,
      question,
      rowId: marks.rowId,
      propertyHash: marks.propertyHash,
      hasAnswers: false,
    });
  }

  return {
    isBusy: isSaving,
    cancel: (alertBody: string) =>
      confirmDiscardChanges(true, {
        alertBody,
        onPressOk: () => void saveAndGoOn(discard, () => navigationService.resetToHome()),
      }),
    submit: () =>
      void submission.saveAndGoOn(
        () => finalizeQuestionnaire(flow, rowId),
        (openLastPage) => openLastPage(),
        tellSubmission,
      ),
    restart: () => void saveAndGoOn(restart, openFirstQuestion),
    edit(questionKey: string, index: number) {
      // Opening a page doesn't count as saving, so the focus check is what stops a second tap:
      // after the first push the summary is out of focus, and no second page is stacked on top.
      if (isSaving || !navigation.isFocused()) return;
      // Indexes start at 0 and question numbers at 1: the entry with index 2 opens as question 3.
      const currentQuestionNumber = index + 1;
      navigation.push('QuestionnairePage', { ...flow, questionKey, rowId, propertyHash, currentQuestionNumber });
    },
  };
}
