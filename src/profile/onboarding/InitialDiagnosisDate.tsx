/*
 * Asks for the date of the first diagnosis in two situations, told apart by the route parameter
 * isOnboarding. During onboarding the disease and the earlier answer come from the
 * pre-registration cache, and the next page is AuthenticationRegister; otherwise both come from
 * the user profile and the app is reset to home. DiagnosisDateQuestion draws the page and gets the
 * title, the stored date and the callbacks from here.
 */
import { useEffect } from 'react';

import { removeUtcIndicatorFromDate } from '#/base/dates';
import { useAppLoading } from '#/design/feedback/appLoading';
import { navigationService } from '#/navigation/navigationService';
import { useAppRoute } from '#/navigation/useAppRoute';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';
import { useUserProfile } from '#/user/useUserProfile';

import { DiagnosisDateQuestion, type DiagnosisDateParams } from './DiagnosisDateQuestion';
import { useSetDiagnosisDate } from './setDiagnosisDate';
import { useBackToIntroduction } from './useBackToIntroduction';
import { useDiseaseInTitle } from './useDiseaseInTitle';

/** When the cancer was found first. */
export function InitialDiagnosisDate() {
  const { params } = useAppRoute<DiagnosisDateParams>();
  const isOnboarding = Boolean(params.isOnboarding);
  const answers = new PreRegistrationMmkvCache();
  const profile = useUserProfile();
  const { nameInTitle } = useDiseaseInTitle(isOnboarding ? answers.getDiseaseSlug() : profile.disease);
  const { mutateAsync } = useSetDiagnosisDate();
  const goBack = useBackToIntroduction(isOnboarding);
  const { setAppLoading } = useAppLoading();
  useEffect(() => setAppLoading(false), [setAppLoading]);

  // A null from the cache becomes undefined, so both branches can express "no date yet" in the
  // same way.
  const storedDate = isOnboarding
    ? (answers.getInitialDiagnosisDate() ?? undefined)
    : removeUtcIndicatorFromDate(profile.initialDiagnosisDate);

  // With an empty nameInTitle the title shrinks to "When were you diagnosed?". It has to be a
  // string, since undefined would be printed into the title.
  return (
    <DiagnosisDateQuestion
      name="InitialDiagnosisDate"
      journeyStepKey="initialDiagnosisDate"
      title={`When were you diagnosed${nameInTitle && ` with ${nameInTitle}`}?`}
      hint="Even if your cancer changed or came back later, please enter the date you were first diagnosed."
      pickerLabel="Date of initial diagnosis"
      storedDate={storedDate}
      onBack={params.forceUserForward ? undefined : goBack}
      save={(initialDiagnosisDate) => mutateAsync({ initialDiagnosisDate, isOnboarding })}
      goOn={() =>
        isOnboarding ? navigationService.navigateWithAction('AuthenticationRegister') : navigationService.resetToHome()
      }
    />
  );
}
