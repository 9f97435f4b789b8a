import { useEffect } from 'react';

import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { StandardPage } from '#/design/page/StandardPage';
import type { LegacyV4Action } from '#/navigation/actions/dataDrivenAction';
import { navigationService } from '#/navigation/navigationService';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';

/** Follows the introduction of the chosen cancer: finds the question that is left, or the registration. */
export function CancerIntroNavigationLoader() {
  useEffect(() => {
    void navigationService.navigateWithAction(nextStep());
  }, []);

  return (
    <StandardPage testID="CancerIntroNavigationLoader" disableScroll>
      <DefaultLoading />
    </StandardPage>
  );
}

function nextStep(): LegacyV4Action {
  const answers = new PreRegistrationMmkvCache();
  const role = answers.getUserRole();
  const params = { isOnboarding: true };
  if (role !== 'patient' && role !== 'caregiver') return { routeName: 'AuthenticationRegister' };
  if (answers.getPatientStatus() === 'waiting-for-diagnosis') return { routeName: 'AuthenticationRegister', params };
  return { routeName: role === 'patient' ? 'InitialDiagnosisDate' : 'DoesCaregiverKnowPatientDiagnosis', params };
}
