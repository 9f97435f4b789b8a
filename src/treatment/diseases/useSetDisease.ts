import { trackError } from '#/analytics/errors';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { MARKETING_EVENT, marketingEventService } from '#/marketing/marketingEventService';
import { setAnalyticsUserProperties } from '#/marketing/userProperties';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';
import type { UserProfileData } from '#/user/userProfile';
import { useUserProfile } from '#/user/useUserProfile';

import { diseasesService, GENERIC_CANCER_CONTENT_GROUP_NAME, type Disease } from './diseasesService';
import { refreshByDisease } from './refreshByDisease';

interface Choice {
  disease: Disease;
  /** There is no account yet: the choice stays on the device. */
  isOnboarding: boolean;
}

/**
 * Stores the user's cancer and gives the content group that introduces it. Only storing can fail; what goes with it is
 * reported. A second call while one runs is the caller's to prevent.
 */
export function useSetDisease() {
  const profile = useUserProfile();
  const { mutateAsync, isPending, variables } = useSyncMutation(async ({ disease, isOnboarding }: Choice) => {
    const { slug, marketingCode, onboardingIntroContentGroupName } = disease;
    const introduction = onboardingIntroContentGroupName || GENERIC_CANCER_CONTENT_GROUP_NAME;
    await setAnalyticsUserProperties({ disease: slug, marketingDiseaseCode: marketingCode }).catch(trackError);
    if (isOnboarding) await keepForRegistration(slug, introduction);
    else await saveToProfile(slug, profile);
    return introduction;
  });

  return {
    mutateAsync,
    isLoading: isPending,
    isDiseasePending: (slug: string) => isPending && variables.disease.slug === slug,
  };
}

async function keepForRegistration(slug: string, introduction: string): Promise<void> {
  const answers = new PreRegistrationMmkvCache();
  await Promise.all([
    answers.setPreRegistrationValue('diseaseSlug', slug),
    answers.setPreRegistrationValue('diseaseIntroContentGroupName', introduction, false),
  ]);
  reportingFailure(() => {
    const role = answers.getUserRole();
    const events = [
      MARKETING_EVENT.USER_NOT_REGISTERED_SELECTED_CANCER,
      marketingEventService.isUserPatient(role) && MARKETING_EVENT.USER_NOT_REGISTERED_SELECTED_CANCER_WHILE_PATIENT,
      marketingEventService.isUserActivePatient(role, answers.getPatientStatus()) &&
        MARKETING_EVENT.USER_NOT_REGISTERED_SELECTED_CANCER_WHILE_ACTIVE_PATIENT,
    ];
    for (const event of events) if (event) marketingEventService.logMarketingEventImmediate(event);
  });
}

async function saveToProfile(slug: string, { userRole, patient_status }: Partial<UserProfileData>): Promise<void> {
  await diseasesService.setDisease(slug);
  reportingFailure(() => marketingEventService.logMarketingForUserRegisteredSelectedCancer(userRole, patient_status));
  await refreshByDisease();
}

function reportingFailure(step: () => void): void {
  try {
    step();
  } catch (error) {
    trackError(error);
  }
}
