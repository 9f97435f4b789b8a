import { trackError } from '#/analytics/errors';
import { useInFlightQuestionnaire } from '#/journeys/questionnaire/inFlightQuestionnaireService';
import { isDataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';

import type { RecordRequestParams } from './requestParams';

/**
 * Cancels the request: who came out of a questionnaire goes on with its end, who came out of the journey with what it
 * wants, and everybody else where `leave` leads.
 */
export function useLeaveRequest(
  { isLongitudinalJourney, cancelAction }: Partial<RecordRequestParams>,
  leave: () => Promise<void>,
): () => void {
  const { inFlightQuestionnaire } = useInFlightQuestionnaire();

  async function cancel() {
    if (inFlightQuestionnaire?.completed === false) await navigationService.resetToHome({ name: 'FinalizeQuestionnaire' });
    else if (isLongitudinalJourney && isDataDrivenAction(cancelAction)) await executeAction(cancelAction);
    else await leave();
  }
  return () => void cancel().catch(trackError);
}
