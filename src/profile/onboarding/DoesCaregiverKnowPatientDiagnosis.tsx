import { logAnalyticsEvent } from '#/analytics/events';
import { useAnalyticsViewEvent } from '#/analytics/viewTracking/useAnalyticsViewEvent';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';

import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';
import { OptionQuestion, type Option } from './OptionQuestion';
import { useBackToIntroduction } from './useBackToIntroduction';

const ANSWERS: Option<boolean>[] = [
  { value: true, label: 'Yes, I know some details', subtitle: '(e.g., stage, lab results, or other information)' },
  { value: false, label: 'Not yet' },
];

/** Only a caregiver who knows the diagnosis can be asked about it. */
export function DoesCaregiverKnowPatientDiagnosis() {
  const { params } = useAppRoute<{ isOnboarding: boolean; forceUserForward: boolean }>();
  const isOnboarding = Boolean(params.isOnboarding);
  const answers = new PreRegistrationMmkvCache();
  const goBack = useBackToIntroduction(isOnboarding);
  useAnalyticsViewEvent('DoesCaregiverKnowPatientDiagnosis--View', { onboarding: isOnboarding });

  function handlePostNavigation(isKnown: boolean) {
    if (isKnown) {
      return navigationService.navigateWithAction({ routeName: 'InitialDiagnosisDate', params: { isOnboarding } });
    }
    return isOnboarding ? navigationService.navigateWithAction('AuthenticationRegister') : navigationService.resetToHome();
  }

  return (
    <OptionQuestion
      testID="DoesCaregiverKnowPatientDiagnosis"
      title="Do you know the details about their cancer diagnosis?"
      subtitle="This helps us make the app more helpful for you. You can always update it later as you learn more."
      options={ANSWERS}
      storedValue={answers.getDoesCaregiverKnowPatientDiagnosis()}
      isOnboarding={isOnboarding}
      onBack={params.forceUserForward ? undefined : goBack}
      logClick={(isKnown) =>
        logAnalyticsEvent('DoesCaregiverKnowPatientDiagnosis--Click', {
          onboarding: isOnboarding,
          button_name: isKnown ? 'yes' : 'notYet',
        })
      }
      handleSaveValue={async (isKnown) =>
        isOnboarding && answers.setPreRegistrationValue('doesCaregiverKnowPatientDiagnosis', isKnown)
      }
      handlePostNavigation={handlePostNavigation}
    />
  );
}
