import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import { routeUser } from '#/app/lifecycle/routeUser';
import { renameCognitoAttributes } from '#/auth/authListener';
import { setQueryData } from '#/base/queries/queryClient';
import { setLoggedInUserId } from '#/base/session/loggedInUser';
import type { CognitoUser } from '#/base/session/types';
import { mmkvService } from '#/base/storage/mmkvService';
import { storeCopy } from '#/base/storage/userCopies';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { marketingEventService } from '#/marketing/marketingEventService';
import { reloadAppActionsAsync } from '#/navigation/appActions';
import { navigationStructureService } from '#/navigation/structure/navigationStructureService';
import { processDiagnosisDates } from '#/profile/onboarding/processDiagnosisDates';
import { setDiagnosisDate } from '#/profile/onboarding/setDiagnosisDate';
import { diseasesService } from '#/treatment/diseases/diseasesService';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';
import { userDataService } from '#/user/userDataService';
import { isUserProfileData, type UserProfileData } from '#/user/userProfile';

/**
 * Creates the backend account of a signed-in user from the answers kept on the device, which stay there until it exists.
 * Null when answers are missing. Once the account exists, a later step that fails is only reported.
 */
export async function registerUser(
  { attributes }: CognitoUser,
  isSocialLogin: boolean,
  hasFullBirthday?: boolean,
): Promise<UserProfileData | null> {
  const answers = new PreRegistrationMmkvCache().getAllValuesWithSubsetRequired();
  if (!answers) {
    await setAppLoadingAsync(false);
    return null;
  }
  const { userRole, doesCaregiverKnowPatientDiagnosis, diseaseSlug, patientStatus } = answers;
  const { data } = await userDataService.userRegister({
    accepted_terms: true,
    social_login: isSocialLogin,
    has_full_birthday: hasFullBirthday,
    userRole,
    doesCaregiverKnowPatientDiagnosis,
    disease: diseaseSlug,
    initialDiagnosisDate: processDiagnosisDates(answers).initialDiagnosisDate,
  });
  if (!isUserProfileData(data.user)) {
    trackError('Attempted to set additional user data after initial register call, but did not have the necessary profile data.', {
      data,
    });
    await setAppLoadingAsync(false);
    return null;
  }

  const profile: UserProfileData = {
    ...data.user,
    ...renameCognitoAttributes(attributes),
    identityProvider: 'email',
    patient_status: patientStatus,
  };
  await attempt(() => userDataService.setPatientStatus(patientStatus, profile.id));
  await attempt(() => marketingEventService.logMarketingEventsPostRegistration(profile));
  await Promise.all([attempt(() => navigationStructureService.refetchNavigation()), attempt(reloadAppActionsAsync)]);
  mmkvService.clearAll('pre-registration');
  mmkvService.clearAll('onboarding-data');
  return profile;
}

/** The backend makes the account of somebody who registers with a one-time code. It gets the answers kept on the device. */
export async function saveAnswersOnNewAccount(): Promise<void> {
  const { patientStatus, diseaseSlug, initialDiagnosisDate } = new PreRegistrationMmkvCache().getAllValues();
  if (patientStatus) {
    await attempt(async () => userDataService.setPatientStatus(patientStatus, (await userDataService.getUserProfile())?.id));
  }
  // A new cancer takes the dates of the one before away, so it comes first.
  if (diseaseSlug) await attempt(() => diseasesService.setDisease(diseaseSlug));
  if (initialDiagnosisDate) await attempt(() => setDiagnosisDate(initialDiagnosisDate));
  mmkvService.clearAll('pre-registration');
}

/** Follows the sign-in of somebody who has just signed up with e-mail and password. */
export async function triggerEmailRegistration(cognitoUser: CognitoUser, startTime: number): Promise<void> {
  if (!new PreRegistrationMmkvCache().isPreRegistrationComplete()) {
    await setAppLoadingAsync(false);
    await routeUser({ origin: 'registration', shouldRedirectToPreRegOnboarding: true });
    return;
  }
  const profile = await registerUser(cognitoUser, false, true);
  if (!profile) {
    trackError('Attempted to trigger a navigation during auth listener signUp event, but did not have the necessary profile data.');
    await setAppLoadingAsync(false);
    return;
  }
  setQueryData(['userProfile'], profile);
  storeCopy('profile', profile);
  addSentryBreadcrumb({ message: 'getUserProfile caching data' });
  setLoggedInUserId(profile.id);
  await appLifecycleService.reloadUserAndNavigateFromRegistration(profile, startTime);
}

async function attempt(step: () => unknown): Promise<void> {
  try {
    await step();
  } catch (error) {
    trackError(error);
  }
}
