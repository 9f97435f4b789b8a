import { useAppRoute } from '#/navigation/useAppRoute';
import { useUserProfile } from '#/user/useUserProfile';

/** Where the request for medical records begins. */
export function useMedicalRecordInitialScreen(skipOptionSelect = false): 'MedicalRecordOptionSelect' | 'BasicInfo' {
  const { showMedicalRecordOptionSelect } = useUserProfile();
  const { name } = useAppRoute();
  const offersChoice = showMedicalRecordOptionSelect && !skipOptionSelect && name !== 'MedicalRecordOptionSelect';
  return offersChoice ? 'MedicalRecordOptionSelect' : 'BasicInfo';
}
