import { trackError } from '#/analytics/errors';
import { getNextActionInSequence, RESTORE_ENTRY_POINT } from '#/journeys/longitudinal/nextAction';
import { useLongitudinalJourneyVisitStepOrSection } from '#/journeys/longitudinal/useLongitudinalJourney';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

const SECTION = 'clinicalDetails';

/** Tells the journey that a step is done and gives what comes next. Without an answer that is the way out of the journey. */
export function useJourneyNextAction(stepKey?: string): () => Promise<DataDrivenAction> {
  const { mutateAsync: visit } = useLongitudinalJourneyVisitStepOrSection(stepKey, SECTION);
  return async () => {
    try {
      const answer = await visit();
      return getNextActionInSequence(answer?.result?.value, SECTION);
    } catch (error) {
      trackError(error);
      return RESTORE_ENTRY_POINT;
    }
  };
}
