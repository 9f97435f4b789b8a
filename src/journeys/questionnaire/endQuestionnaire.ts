import type { NavigationProp } from '@react-navigation/native';

import { executeAction } from '#/navigation/actions/executeAction';
import { resetToHomeAction } from '#/navigation/nestedNavigation';
import { navigationService } from '#/navigation/navigationService';

import {
  inFlightQuestionnaireService,
  isPartnerSurvey,
  type InFlightQuestionnaire,
} from './inFlightQuestionnaireService';
import type { QuestionnaireFlow } from './questionnaireFlow';
import { questionnaireService } from './questionnaireService';
import { refreshAfterQuestionnaire } from './refreshAfterAnswers';

type ScreenNavigation = Pick<NavigationProp<ReactNavigation.RootParamList>, 'dispatch' | 'isFocused'>;

/** Submits answers that have been reviewed. Gives what opens the page that ends the questionnaire. Fails when the request does. */
export async function finalizeQuestionnaire(flow: QuestionnaireFlow, rowId: unknown): Promise<() => Promise<void>> {
  const { questionnaireName, part, isSurvey, isLongitudinalJourney } = flow;
  const appAction = await questionnaireService.finalize(questionnaireName, { part, rowId, isLongitudinalJourney });
  inFlightQuestionnaireService.setInflightQuestionnaire({ questionnaireName, part, rowId, appAction });

  const lastPage = isPartnerSurvey(questionnaireName)
    ? { routeName: 'RadurOravazuResults', params: { questionnaireName, isSurvey } }
    : { routeName: 'FinalizeQuestionnaire', params: { questionnaireName, isLongitudinalJourney } };
  // The page of an earlier questionnaire may still be open, and would not begin again.
  return () => navigationService.navigateWithAction(lastPage, { isNavigatePush: true });
}

interface Completion {
  completeInFlightQuestionnaire: () => void;
  inFlightQuestionnaire?: Pick<InFlightQuestionnaire, 'appAction'>;
  navigation: ScreenNavigation;
}

/** Ends a questionnaire that needs no review on the page of its last question. Who has left that page stays where they are. */
export async function postFinalizeQuestionnaire({ navigation, ...completion }: Completion): Promise<void> {
  completion.completeInFlightQuestionnaire();
  await refreshAfterQuestionnaire();
  if (navigation.isFocused()) await followUp(completion.inFlightQuestionnaire, navigation);
}

/** Goes where the server leads after a questionnaire. Whoever is still on the calling screen after that is taken home. */
export async function followUp(
  finished: Completion['inFlightQuestionnaire'],
  navigation: ScreenNavigation,
): Promise<void> {
  if (finished?.appAction) {
    await executeAction(finished.appAction, { additionalPayloadParams: { navigatedFromFinalizeQuestionnaire: true } });
  }
  if (navigation.isFocused()) navigation.dispatch(resetToHomeAction());
}
