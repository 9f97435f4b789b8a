import { useNavigation } from '@react-navigation/native';

import { useInFlightQuestionnaire } from '#/journeys/questionnaire/inFlightQuestionnaireService';

import { useGoOnInJourney } from '../useGoOnInJourney';

/** Goes on once the request is made: with the journey or the questionnaire that it belongs to, else as the caller says. */
export function useAfterRequest(isLongitudinalJourney: boolean) {
  const { navigate } = useNavigation();
  const { inFlightQuestionnaire } = useInFlightQuestionnaire();
  const goOnInJourney = useGoOnInJourney('medicalRecordsFlow');

  return async (otherwise: () => Promise<unknown>): Promise<void> => {
    if (isLongitudinalJourney) await goOnInJourney();
    else if (inFlightQuestionnaire?.completed === false) navigate('FinalizeQuestionnaire');
    else await otherwise();
  };
}
