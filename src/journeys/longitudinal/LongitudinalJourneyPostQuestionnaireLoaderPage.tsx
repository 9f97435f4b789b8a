import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';

import { trackError } from '#/analytics/errors';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { navigationService } from '#/navigation/navigationService';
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
      async function moveOn() {
        const next = await visit().then(
          (answer) => getNextActionInSequence(answer?.result?.value, 'clinicalDetails'),
          () => RESTORE_ENTRY_POINT,
        );
        if (isFocused()) await runOrGoHome(next);
        // The server may hide the next page.
        if (isFocused()) await navigationService.resetToHome();
      }
      moveOn().catch(trackError);
    }, [visit, isFocused]),
  );
  return <DefaultLoading testID="LongitudinalJourneyPostQuestionnaireLoaderPage" />;
}
