import { trackError } from '#/analytics/errors';
import { invalidateQueries, refetchQueries } from '#/base/queries/queryClient';
import { fulfillWithTimeLimit, SECOND_MILLIS } from '#/base/time';
import { medicationsSearchService } from '#/medications/search/medicationsSearchService';
import { reloadAppActionsAsync } from '#/navigation/appActions';
import { refreshTimelineData } from '#/treatment/timeline/refreshTimelineData';
import { clinicalTrialsService } from '#/trials/clinicalTrialsService';

import { inFlightQuestionnaireService } from './inFlightQuestionnaireService';
import type { QuestionnaireFlow } from './questionnaireFlow';
import { questionnaireService } from './questionnaireService';

/*
 * Answers shape what the server shows elsewhere. People wait for that to arrive, but not for long, and not at all when
 * it fails: their answers are stored.
 */

const LONGEST_WAIT = 10 * SECOND_MILLIS;
const LONGEST_WAIT_BETWEEN_PAGES = 3 * SECOND_MILLIS;

/** Buttons and cards depend on which questionnaires are under way. */
export async function refreshAppActions(): Promise<void> {
  await fulfillWithTimeLimit(LONGEST_WAIT_BETWEEN_PAGES, reloadAppActionsAsync(), null);
}

/** Gives up what has been answered. Whoever wants to leave does so, whatever becomes of it. */
export async function discardAnswers(
  { questionnaireName, part }: Pick<QuestionnaireFlow, 'questionnaireName' | 'part'>,
  { onSuccess, onFailure }: { onSuccess?: () => void; onFailure: (error: unknown) => void },
): Promise<void> {
  const deletion = questionnaireService.deleteAnswers(questionnaireName, part).then(onSuccess, onFailure);
  await fulfillWithTimeLimit(LONGEST_WAIT_BETWEEN_PAGES, deletion, undefined);
  await refreshAppActions();
}

/** To be called when a questionnaire is finished. */
export async function refreshAfterQuestionnaire(): Promise<void> {
  const refreshes: Promise<unknown>[] = [
    invalidateQueries(['feeds']),
    clinicalTrialsService.refetchAll(),
    refetchQueries(['home']),
    refetchQueries(['resources']),
    refetchQueries(['featuredComponent']),
    refetchQueries(['treatmentPath']),
    refreshTimelineData(true),
    medicationsSearchService.fetchRecommendations(),
    // Tells the tabs that there are answers to go by.
    reloadAppActionsAsync(),
  ];
  const questionnaireName = inFlightQuestionnaireService.inFlightQuestionnaire()?.questionnaireName;
  const reported = refreshes.map((refresh) =>
    refresh.catch((cause) => trackError('Error while finalizing questionnaire', { cause, questionnaireName })),
  );
  await fulfillWithTimeLimit(LONGEST_WAIT, Promise.all(reported), []);
}
