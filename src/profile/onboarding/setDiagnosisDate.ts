import { apiClient } from '#/base/api/apiClient';
import { refetchQueries } from '#/base/queries/queryClient';
import { refreshAfterSave } from '#/base/queries/refreshAfterSave';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { refreshTimelineData } from '#/treatment/timeline/refreshTimelineData';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';

import { processDiagnosisDates, type DiagnosisDates } from './processDiagnosisDates';

/** Saves the dates to the profile. One that isn't given stays as it was. */
export async function setDiagnosisDate(initialDiagnosisDate?: Date, metastaticDiagnosisDate?: Date): Promise<void> {
  await apiClient.put('/users/set-diagnosis-date', processDiagnosisDates({ initialDiagnosisDate, metastaticDiagnosisDate }));
  await refreshAfterSave([refreshTimelineData(), refetchQueries(['userProfile'])]);
}

/** Before there is an account, the first date stays on the device. */
export function useSetDiagnosisDate() {
  return useSyncMutation(
    async ({ initialDiagnosisDate, metastaticDiagnosisDate, isOnboarding }: DiagnosisDates & { isOnboarding?: boolean }) => {
      if (!isOnboarding) {
        await setDiagnosisDate(initialDiagnosisDate, metastaticDiagnosisDate);
      } else if (initialDiagnosisDate) {
        const answers = new PreRegistrationMmkvCache();
        await answers.setPreRegistrationValue('initialDiagnosisDate', initialDiagnosisDate, false);
      }
    },
  );
}
