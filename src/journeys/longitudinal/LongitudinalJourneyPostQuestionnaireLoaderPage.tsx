import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';

import { trackError } from '#/analytics/errors';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { useAppRoute } from '#/navigation/useAppRoute';

import { getNextActionInSequence, RESTORE_ENTRY_POINT } from './nextAction';
import { runOrGoHome } from './runOrGoHome';
import { useLongitudinalJourneyVisitStepOrSection } from './useLongitudinalJourney';

/** Stands between a questionnaire and what comes next in the clinical details. */
export function LongitudinalJourneyPostQuestionnaireLoaderPage() {
  const { stepKey, sectionKey } = useAppRoute<{ stepKey: string; sectionKey: string }>().params;
  const { mutateAsync: visit } = useLongitudinalJourneyVisitStepOrSection(stepKey, sectionKey);
  const { isFocused } = useNavigation();

  useFocusEffect(
    useCallback(() => {
      visit()
        .then(
          (answer) => getNextActionInSequence(answer?.result?.value, 'clinicalDetails'),
          () => RESTORE_ENTRY_POINT,
        )
        .then((next) => (isFocused() ? runOrGoHome(next) : undefined))
        .catch(trackError);
    }, [visit, isFocused]),
  );
  return <DefaultLoading testID="LongitudinalJourneyPostQuestionnaireLoaderPage" />;
}
