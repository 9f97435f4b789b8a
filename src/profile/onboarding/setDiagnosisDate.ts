import { apiClient } from '#/app/apiClient';
import { refetchQueries } from '#/app/queries/queryClient';
import { useSyncMutation } from '#/app/queries/useSyncMutation';
import { refreshTimelineData } from '#/treatment/timeline/refreshTimelineData';

import { PreRegistrationMmkvCache } from '../preRegistration/preRegistrationStore';
import { processDiagnosisDates, type DiagnosisDates } from './processDiagnosisDates';
import { refreshAfterSave } from './refreshAfterSave';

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
