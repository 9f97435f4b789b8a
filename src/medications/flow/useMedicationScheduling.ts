import { MEDICATION_SCHEDULING } from '#/base/flags/flagKeys';
import { useBooleanFeatureFlag } from '#/base/flags/useFeatureFlag';

import { useMedicationFlowPage } from './medicationFlowContext';

/** Whether the flow's medication can have a schedule and reminders. */
export function useMedicationScheduling() {
  const { medication } = useMedicationFlowPage();
  const { flagValue, loading } = useBooleanFeatureFlag(MEDICATION_SCHEDULING, false);
  return { schedulingFlowEnabled: flagValue && medication?.schedulingEnabled === true, schedulingFlagLoading: loading };
}
