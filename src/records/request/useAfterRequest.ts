import { useNavigation } from '@react-navigation/native';

import { useInFlightQuestionnaire } from '#/journeys/questionnaire/inFlightQuestionnaireService';
import { runErrand } from '#/navigation/actions/errand';
import { executeAction } from '#/navigation/actions/executeAction';

import { useJourneyNextAction } from '../useJourneyNextAction';

/** Goes on once the request is made: with the journey or the questionnaire that it belongs to, else as the caller says. */
export function useAfterRequest(isLongitudinalJourney: boolean) {
  const { navigate } = useNavigation();
  const { inFlightQuestionnaire } = useInFlightQuestionnaire();
  const getNextJourneyAction = useJourneyNextAction('medicalRecordsFlow');

  return async (otherwise: () => Promise<unknown>): Promise<void> => {
    if (isLongitudinalJourney) await runErrand(async (errand) => executeAction(await getNextJourneyAction(), { errand }));
    else if (inFlightQuestionnaire?.completed === false) navigate('FinalizeQuestionnaire');
    else await otherwise();
  };
}
