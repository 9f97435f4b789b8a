import { trackError } from '#/analytics/errors';
import { getNextActionInSequence, RESTORE_ENTRY_POINT } from '#/journeys/longitudinal/nextAction';
import { useLongitudinalJourneyVisitStepOrSection } from '#/journeys/longitudinal/useLongitudinalJourney';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';
import { runErrand } from '#/navigation/actions/errand';
import { executeAction } from '#/navigation/actions/executeAction';

const SECTION = 'clinicalDetails';

/** Tells the journey that a step is done and goes on with what comes next: without an answer, out of the journey. */
export function useGoOnInJourney(stepKey?: string): () => Promise<void> {
  const { mutateAsync: visit } = useLongitudinalJourneyVisitStepOrSection(stepKey, SECTION);

  async function findNext(): Promise<DataDrivenAction> {
    try {
      const answer = await visit();
      return getNextActionInSequence(answer?.result?.value, SECTION);
    } catch (error) {
      trackError(error);
      return RESTORE_ENTRY_POINT;
    }
  }
  return () => runErrand(async (errand) => executeAction(await findNext(), { errand }));
}
