import { CommonActions } from '@react-navigation/native';

import { logEvent } from '#/analytics/events';
import { navigationService } from '#/navigation/navigationService';

import { useMedicalRecordInitialScreen } from './useMedicalRecordInitialScreen';

/** Asks further providers for records. */
export function useNavigateAdditionalRecordRequest(): () => void {
  const firstScreen = useMedicalRecordInitialScreen(true);
  return () => {
    logEvent('user-navigateAdditionalRecordRequest');
    void navigationService.dispatchWithAction(CommonActions.navigate(firstScreen, { clearInstitutions: true }));
  };
}
