import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';

import { logEvent } from '#/analytics/events';
import { appStatusService } from '#/base/appStatusService';
import { StandardPage } from '#/design/page/StandardPage';
import { COMMON_JOURNEY_TRACKER_CONTAINER_STYLE } from '#/journeys/tracker/journeyTracker';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import { createPageVisitEvent } from '#/navigation/actions/actionableEvents';
import { useDiagnosticQuestionnaire } from '#/profile/useDiagnosticQuestionnaire';
import { useMedicalRecordStatus } from '#/records/useMedicalRecordStatus';

import { useComingSoonContent } from '../plan/comingSoonContent';
import { PlanComingSoon } from '../plan/PlanComingSoon';
import { ConditionalTreatmentPathContent } from './ConditionalTreatmentPathContent';
import { PlanIntroduction } from './PlanIntroduction';
import { useTreatmentSteps } from './treatmentPath';
import { TREATMENT_PATH_PAGE } from './useHasVisitedPage';

/** The steps of the user's treatment, as the server has put them together. */
export function YourTreatmentPath() {
  const comingSoon = useComingSoonContent();
  const { finishedDiagnosticFlow } = useDiagnosticQuestionnaire();
  const finishedMedicalFlow = useMedicalRecordStatus() !== 'unauthorized';
  const { errorMsg, loading, treatmentSteps, refetch } = useTreatmentSteps();

  useFocusEffect(
    useCallback(() => {
      // The request with which the screen opens will do.
      void refetch({ cancelRefetch: false });
    }, [refetch]),
  );
  useFocusEffect(
    useCallback(() => {
      if (!finishedDiagnosticFlow) return undefined;
      logEvent('user-viewYourTreatmentPath');
      createPageVisitEvent('treatment-path', 'show').catch(() => {}); // The next visit is told again.
      return () => appStatusService.trackVisitedPage(TREATMENT_PATH_PAGE);
    }, [finishedDiagnosticFlow]),
  );

  if (comingSoon) return <PlanComingSoon {...comingSoon} />;
  return (
    <StandardPage testID="Plan" disableAndroidBackButton hasJourneyTracker shouldHandleJourneyTrackerAnimation>
      <JourneyTrackerForNonProfile containerStyle={COMMON_JOURNEY_TRACKER_CONTAINER_STYLE} routeName={TREATMENT_PATH_PAGE} />
      <PlanIntroduction />
      <ConditionalTreatmentPathContent
        finishedDiagnosticFlow={finishedDiagnosticFlow}
        finishedMedicalFlow={finishedMedicalFlow}
        loading={loading}
        errorMsg={errorMsg}
        treatmentSteps={treatmentSteps}
        fetchTreatmentsData={refetch}
      />
    </StandardPage>
  );
}
