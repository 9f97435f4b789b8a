import { TREATMENT_PATH_TIMELINE } from '#/base/flags/flagKeys';
import { useBooleanFeatureFlag } from '#/base/flags/useFeatureFlag';
import { LoadingPage } from '#/design/feedback/LoadingPage';
import { useAppRoute } from '#/navigation/useAppRoute';
import { SurvivorshipCarePlan } from '#/profile/survivorship/SurvivorshipCarePlan';
import { userIsNciScp } from '#/profile/survivorship/userIsNciScp';
import { useUserProfile } from '#/user/useUserProfile';

import { YourTreatmentPath } from '../path/YourTreatmentPath';
import { TimelinePage } from './TimelinePage';

/** What lies ahead for the user, in the form that fits them. */
export function Plan() {
  const { flagValue: hasTimeline, loading } = useBooleanFeatureFlag(TREATMENT_PATH_TIMELINE, false);
  const { showTreatmentPath } = useAppRoute().params;
  const profile = useUserProfile();
  if (userIsNciScp(profile)) return <SurvivorshipCarePlan />;
  if (loading) return <LoadingPage hideBackButton />;
  return hasTimeline && showTreatmentPath !== true ? <TimelinePage /> : <YourTreatmentPath />;
}
