import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { appLifecycleService } from '#/app/lifecycle/appLifecycleService';
import { routeUser } from '#/app/lifecycle/routeUser';
import { renameCognitoAttributes } from '#/auth/authListener';
import { identityGuard } from '#/base/api/identityEpoch';
import { setQueryData } from '#/base/queries/queryClient';
import { setLoggedInUserId } from '#/base/session/loggedInUser';
import type { CognitoUser } from '#/base/session/types';
import { mmkvService } from '#/base/storage/mmkvService';
import { storeCopy } from '#/base/storage/userCopies';
import { setAppLoadingAsync } from '#/design/feedback/appLoading';
import { sayFailure } from '#/design/toast/sayFailure';
import { marketingEventService } from '#/marketing/marketingEventService';
import { reloadAppActionsAsync } from '#/navigation/appActions';
import { navigationStructureService } from '#/navigation/structure/navigationStructureService';
import { processDiagnosisDates } from '#/profile/onboarding/processDiagnosisDates';
import { setDiagnosisDate } from '#/profile/onboarding/setDiagnosisDate';
import { diseasesService } from '#/treatment/diseases/diseasesService';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';
import { unsentAnswers, unsentAnswersOf, type UnsentAnswers } from '#/user/unsentAnswers';
import { userDataService } from '#/user/userDataService';
import { isUserProfileData, type UserProfileData } from '#/user/userProfile';

/**
 * Creates the backend account of a signed-in user from the answers kept on the device, which stay there until it exists.
 * Null when answers are missing. Once the account exists, a later step that fails is only reported.
 */
export async function registerUser(
  { username, attributes }: CognitoUser,
  isSocialLogin: boolean,
  hasFullBirthday?: boolean,
): Promise<UserProfileData | null> {
  const answers = new PreRegistrationMmkvCache().getAllValuesWithSubsetRequired();
  if (!answers) {
    await setAppLoadingAsync(false);
    return null;
  }
  const { userRole, doesCaregiverKnowPatientDiagnosis, diseaseSlug, patientStatus } = answers;
  // An account may come of this even when its answer gets lost.
  unsentAnswers.keep(attributes.email || username, answers);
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
  await sendUnsentAnswers(data.user);
  await attempt(() => marketingEventService.logMarketingEventsPostRegistration(profile));
  await Promise.all([attempt(() => navigationStructureService.refetchNavigation()), attempt(reloadAppActionsAsync)]);
  mmkvService.clearAll('pre-registration');
  mmkvService.clearAll('onboarding-data');
  return profile;
}

/**
 * Tells the signed-in user's account what it lacks of the answers from before its registration. Those that can't be sent
 * wait for the next load of the user. Never fails.
 */
export async function sendUnsentAnswers(newestProfile?: UserProfileData): Promise<void> {
  const isSamePerson = identityGuard();

  async function settle(name: keyof UnsentAnswers, isKnown: boolean, send: () => Promise<unknown>) {
    if (!isSamePerson()) return;
    await attempt(async () => {
      if (!isKnown) await send();
      unsentAnswers.markSent(name);
    });
  }

  await attempt(async () => {
    const profile = newestProfile ?? (await userDataService.getUserProfile());
    if (!profile) return;
    const { patientStatus, diseaseSlug, initialDiagnosisDate } = (await unsentAnswersOf(profile)) ?? {};
    const { id, patient_status, disease, initialDiagnosisDate: knownDate } = profile;
    if (patientStatus) {
      await settle('patientStatus', Boolean(patient_status), () => userDataService.setPatientStatus(patientStatus, id));
    }
    if (diseaseSlug) await settle('diseaseSlug', Boolean(disease), () => diseasesService.setDisease(diseaseSlug, false));
    if (initialDiagnosisDate) {
      await settle('initialDiagnosisDate', Boolean(knownDate), () => setDiagnosisDate(initialDiagnosisDate));
    }
  });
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
    sayFailure();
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
