import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { StandardPage } from '#/design/page/StandardPage';
import { COMMON_JOURNEY_TRACKER_CONTAINER_STYLE } from '#/journeys/tracker/journeyTracker';
import { JourneyTrackerForNonProfile } from '#/journeys/tracker/JourneyTrackerForNonProfile';
import { useDiagnosticQuestionnaire } from '#/profile/useDiagnosticQuestionnaire';
import { useMedicalRecordStatus } from '#/records/useMedicalRecordStatus';

import { PlanIntroduction } from '../path/PlanIntroduction';
import { TreatmentPathNoDqState } from '../path/TreatmentPathNoDqState';
import { useComingSoonContent, type ComingSoonContent } from './comingSoonContent';
import { PlanComingSoon } from './PlanComingSoon';
import { SupportedTimelinePage } from './SupportedTimelinePage';

const VIEW = { feature_name: 'Timeline', component_name: 'TimelinePage' };

/** The timeline, or what people find in its place who don't have one yet. */
export function TimelinePage() {
  const comingSoon = useComingSoonContent();
  const { finishedDiagnosticFlow } = useDiagnosticQuestionnaire();
  const finishedMedicalFlow = useMedicalRecordStatus() !== 'unauthorized';
  if (comingSoon) return <ComingSoonTimelinePage comingSoon={comingSoon} />;
  return finishedDiagnosticFlow ? <SupportedTimelinePage /> : <NoDqTimelinePage finishedMedicalFlow={finishedMedicalFlow} />;
}

function ComingSoonTimelinePage({ comingSoon }: { comingSoon: ComingSoonContent }) {
  useAnalyticsViewEvent('View', { ...VIEW, call_to_action: comingSoon.analyticsCTAName || 'unsupported-cancer' });
  return <PlanComingSoon {...comingSoon} />;
}

/** For those who haven't answered the questions about their diagnosis. */
function NoDqTimelinePage({ finishedMedicalFlow }: { finishedMedicalFlow: boolean }) {
  const records = finishedMedicalFlow ? 'with-records' : 'without-records';
  useAnalyticsViewEvent('View', { ...VIEW, call_to_action: `supported-cancer-no-dq-${records}` });
  return (
    <StandardPage testID="Plan" disableAndroidBackButton hasJourneyTracker shouldHandleJourneyTrackerAnimation>
      <JourneyTrackerForNonProfile containerStyle={COMMON_JOURNEY_TRACKER_CONTAINER_STYLE} routeName="YourTreatmentPath" />
      <PlanIntroduction />
      <TreatmentPathNoDqState finishedMedicalFlow={finishedMedicalFlow} />
    </StandardPage>
  );
}
