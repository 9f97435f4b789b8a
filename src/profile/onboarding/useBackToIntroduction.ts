import { useNavigation } from '@react-navigation/native';

import { navigationService } from '#/navigation/navigationService';

import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';

/** Before there is an account, going back from the questions after the cancer's introduction opens that page again. */
export function useBackToIntroduction(isOnboarding: boolean): () => void {
  const { goBack } = useNavigation();
  if (!isOnboarding) return goBack;
  return () => {
    const target = new PreRegistrationMmkvCache().getDiseaseIntroContentGroupName();
    const params = { target, isOnboarding, forceUserForward: true };
    void navigationService.navigateWithAction({ routeName: 'StaticContent', params });
  };
}
