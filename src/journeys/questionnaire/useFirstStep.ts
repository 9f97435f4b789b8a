/*
 * Takes the state of a questionnaire and opens the screen for it: the next question, the summary,
 * the closing page or, for a state that can't be used, Home with an alert. The route's params
 * supply the flow, to which the state adds `isSurvey` and a say in hiding the cancel button.
 * Screens of the questionnaire are opened with `replace`, so that going back from them doesn't end
 * at the loader. A timeline update with no question left goes its own way and hands over
 * `viewDiagnosis`.
 */
import { useNavigation } from '@react-navigation/native';

import { trackError } from '#/analytics/errors';
import { fulfillWithTimeLimit, SECOND_MILLIS } from '#/base/time';
import { runErrand } from '#/navigation/actions/errand';
import { executeAction } from '#/navigation/actions/executeAction';
import { reloadAppActionsAsync } from '#/navigation/appActions';
import { navigationService } from '#/navigation/navigationService';
import type { RootNavigation } from '#/navigation/routeTypes';
import { useAppRoute } from '#/navigation/useAppRoute';
import { showAlert } from '#/platform/alerts';
import {
  getTimelineEditClinicalDetailsWithDiagnosisToastAction,
  getViewDiagnosisEventAction,
} from '#/treatment/timeline/timelineUpdate';
import { reloadCurrentDiagnosisEvent } from '#/treatment/timeline/useCurrentDiagnosisEvent';

import { flowOf, questionPageName, type QuestionnaireFlow, type QuestionnaireRouteParams } from './questionnaireFlow';
import type { DoneAction, QuestionnaireState } from './questionnaireState';

/** Leads from the loader to the screen that fits the state of the questionnaire. */
export function useFirstStep(): (state: QuestionnaireState) => void {
  const { params } = useAppRoute<QuestionnaireRouteParams>();
  const navigation = useNavigation<RootNavigation>();
  const { questionnaireName, part, isOnboarding, isTimelineUpdate } = flowOf(params);

  return ({ action, isSurvey, isDiagnosticQuestionnaire, questionnaireStatus }) => {
    // Onboarding alone doesn't hide the button: the questionnaire must be diagnostic as well,
    // unless the params ask for it outright.
    const hideCancelButton = params.hideCancelButton || Boolean(isOnboarding && isDiagnosticQuestionnaire);
    const flow = { ...flowOf(params), isSurvey, hideCancelButton };

    // Any status but `unstarted` counts as having answers, which makes the question's page ask
    // before it gives them up.
    const hasAnswers = questionnaireStatus !== 'unstarted';

    // Questions are checked first, so a timeline update shows them too. With any other action it
    // takes the next branch and never reaches the summary, the closing page or the alert.
    if (action.type === 'question') {
      navigation.replace(questionPageName(flow), { ...flow, question: action.payload, hasAnswers });
    } else if (isTimelineUpdate)
      navigation.dispatch(getTimelineEditClinicalDetailsWithDiagnosisToastAction(viewDiagnosis));
    else if (action.type === 'review') navigation.replace('QuestionnaireSummary', flow);
    else if (action.type === 'done') void openFinished(action, flow);
    else void startAgain(action.message);
  };

  async function openFinished({ appAction, buttonText, completionText }: DoneAction, flow: QuestionnaireFlow) {
    if (isOnboarding && appAction) {
      await executeAction(appAction);
      // An action may lead nowhere, and the loader has no way out.
      if (navigation.isFocused()) await navigationService.resetToHome();
    } else if (params.forceNavigateToSummary) navigation.replace('QuestionnaireSummaryEntry', flow);
    else navigation.replace('QuestionnaireDone', { ...flow, appAction, buttonText, completionText });
  }

  async function startAgain(message: string) {
    trackError('Invalid questionnaire state', { questionnaireName, part });
    void reloadAppActionsAsync();
    await navigationService.resetToHome();
    showAlert({ title: message, buttons: [{ text: 'OK' }] });
  }
}

/** The update has just added the event: the one that the device knows may be older. */
function viewDiagnosis(): Promise<void> {
  return runErrand(async ({ leadTo }) => {
    const event = await fulfillWithTimeLimit(
      3 * SECOND_MILLIS,
      reloadCurrentDiagnosisEvent().catch(trackError),
      undefined,
    );
    // A reload that outlasts the limit yields `undefined`, which becomes `null` here: the way on
    // is then taken without a fresh event rather than not at all.
    await leadTo(() => navigationService.navigateWithAction(getViewDiagnosisEventAction(event || null)));
  });
}
