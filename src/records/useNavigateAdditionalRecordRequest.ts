import { useNavigation } from '@react-navigation/native';

import { logEvent } from '#/analytics/events';

import { useMedicalRecordInitialScreen } from './useMedicalRecordInitialScreen';

/** Begins a request for the records of further providers. */
export function useNavigateAdditionalRecordRequest(): () => void {
  const navigation = useNavigation();
  const firstScreen = useMedicalRecordInitialScreen(true);
  return () => {
    logEvent('user-navigateAdditionalRecordRequest');
    navigation.navigate(firstScreen, { clearInstitutions: true });
  };
}
