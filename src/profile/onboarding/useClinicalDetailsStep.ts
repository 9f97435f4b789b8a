import { refetchQueries } from '#/base/queries/queryClient';
import { refreshAfterSave } from '#/base/queries/refreshAfterSave';
import { getNextActionInSequence } from '#/journeys/longitudinal/nextAction';
import {
  useLongitudinalJourneySaveAnswer,
  useLongitudinalJourneyVisitStep,
} from '#/journeys/longitudinal/useLongitudinalJourney';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

/** Questions of these pages stand in this section of the journey. */
export const CLINICAL_DETAILS = 'clinicalDetails';

/** Saves the answer to a step of the journey, or without one marks it as seen. Gives what comes next. */
export function useClinicalDetailsStep(stepKey: string): (answer?: unknown) => Promise<DataDrivenAction> {
  const { mutateAsync: saveAnswer } = useLongitudinalJourneySaveAnswer(stepKey);
  const { mutateAsync: visitStep } = useLongitudinalJourneyVisitStep(stepKey);

  return async (answer) => {
    const response = await (answer === undefined ? visitStep() : saveAnswer(answer));
    await refreshAfterSave([refetchQueries([CLINICAL_DETAILS])]);
    return getNextActionInSequence(response?.result?.value, CLINICAL_DETAILS);
  };
}
