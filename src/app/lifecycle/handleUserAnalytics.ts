import { trackError } from '#/analytics/errors';
import { logAnalyticsEvent, logEvent, trackPerformanceEvent } from '#/analytics/events';
import { currentAuthenticationType } from '#/auth/identity/cognito';
import { identityGuard } from '#/base/api/identityEpoch';
import { appStatusService } from '#/base/appStatusService';
import { readableAppVersion } from '#/base/appVersion';
import {
  EMAIL_CODE_LOGIN_ENABLED,
  HIDE_APPLE_LOGIN,
  HIDE_APPLE_REGISTRATION,
  HIDE_EMAIL_LOGIN,
  HIDE_EMAIL_REGISTRATION,
  HIDE_FACEBOOK_LOGIN,
  HIDE_FACEBOOK_REGISTRATION,
  HIDE_GOOGLE_LOGIN,
  HIDE_GOOGLE_REGISTRATION,
  NEW_MEDICAL_RECORD_CTA,
  SOCIAL_REGISTRATION_ENABLED,
  type BooleanFeatureFlag,
} from '#/base/flags/flagKeys';
import { getBooleanFeatureVariant, identifyUser } from '#/base/flags/launchDarklyService';
import { updateLastRememberedEmail } from '#/base/session/lastRememberedEmail';
import { setLoggedInUserId } from '#/base/session/loggedInUser';
import {
  getPendingRegistrationMethod,
  getSentRegistrationAnalyticsEvents,
  updateHasEverLoggedIn,
  updateSentRegistrationAnalyticsEvents,
} from '#/base/session/pendingMethods';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { UserStorage } from '#/base/storage/userStorage';
import {
  getAppsFlyerInstallID,
  MARKETING_EVENT,
  marketingEventService,
} from '#/marketing/marketingEventService';
import { setAnalyticsUserID, setAnalyticsUserProperties } from '#/marketing/userProperties';
import { iterableService } from '#/notifications/iterableService';
import { setPermissionUserPropertyAnalytics } from '#/notifications/pushPermission';
import { deviceInfo } from '#/platform/deviceInfo';
import { userDataService } from '#/user/userDataService';
import type { UserProfileData } from '#/user/userProfile';

import type { AppLifecycleOrigin } from './types';
import { sessionCountService } from './sessionCountService';

type Step = () => unknown;
type MaybeUser = UserProfileData | null | undefined;

const LOGINS: readonly AppLifecycleOrigin[] = ['login', 'magicAuthLogin'];
const REGISTRATIONS: readonly AppLifecycleOrigin[] = ['registration', 'magicAuthRegistration'];
const STARTS: readonly AppLifecycleOrigin[] = ['launch', 'reconnect'];

const isSignIn = (from: AppLifecycleOrigin) => LOGINS.includes(from) || REGISTRATIONS.includes(from);

/** Makes every outside service agree on who the user is, and counts the sessions. Ends when somebody signs in or out. */
export async function handleUserAnalytics(from: AppLifecycleOrigin, user: MaybeUser): Promise<null> {
  const startTime = performance.now();
  const isSamePerson = identityGuard();
  setLoggedInUserId(user?.id);
  if (user && isSignIn(from)) updateHasEverLoggedIn();
  const authType = await currentAuthenticationType();

  async function runAll(steps: Step[], report: (error: unknown) => void) {
    for (const step of steps) {
      if (!isSamePerson()) return;
      try {
        await step();
      } catch (error) {
        report(error);
      }
    }
  }

  // Values that another user left on the device go first, whatever the services say.
  await runAll([() => UserStorage.setUserId(user?.id)], trackError);
  await runAll(analyticsSetup(user), reportSetupError);
  if (user) await runAll(sessionSteps(from, user, authType), trackError);
  await runAll([() => AppAsyncStorage.setBoolean(APP_STORAGE_KEYS.hasViewedNotificationsHistory, false)], trackError);
  void trackPerformanceEvent('postUserSetupStep', performance.now() - startTime, { from });
  return null;
}

function analyticsSetup(user: MaybeUser): Step[] {
  const userId = user?.id ?? null;
  return [
    () => setAnalyticsUserID(userId, isTestUser(user)),
    () => marketingEventService.updateUserDetails({ userId }),
    () => Promise.all([identifyUser(userId ?? 'anon'), setPermissionUserPropertyAnalytics()]),
    recordFlags,
    async () => setAnalyticsUserProperties({ ...userProperties(user), appsFlyerInstallID: await readInstallID() }),
    () => marketingEventService.updateUserDetails({ marketingDiseaseCode: user?.marketingDiseaseCode }),
  ];
}

function sessionSteps(from: AppLifecycleOrigin, user: UserProfileData, authType: string | null): Step[] {
  const steps: Step[] = [];
  const isStart = STARTS.includes(from);
  if (isSignIn(from) || isStart) {
    if (user.email) steps.push(() => iterableService.setEmail(user.email, true));
    steps.push(() => logEvent('Authentication-Session-Start', { from }));
  }
  if (isSignIn(from)) {
    steps.push(() => logEvent('user-startAuthenticatedSession'));
    steps.push(() => appStatusService.incrementSessionCount(user.id));
  }
  if (LOGINS.includes(from)) steps.push(() => sendLoginEvents(authType));
  if (REGISTRATIONS.includes(from)) steps.push(() => sendRegistrationEvents(authType));
  if (isStart) steps.push(() => sessionCountService.incrementRelaunchCount());
  if (user.email && authType === 'email') steps.push(() => updateLastRememberedEmail(user.email ?? ''));
  return steps;
}

/** Reading a flag records its value as a user property. */
function recordFlags() {
  const flags: BooleanFeatureFlag[] = [
    NEW_MEDICAL_RECORD_CTA,
    SOCIAL_REGISTRATION_ENABLED,
    HIDE_EMAIL_LOGIN,
    HIDE_EMAIL_REGISTRATION,
    HIDE_GOOGLE_LOGIN,
    HIDE_GOOGLE_REGISTRATION,
    HIDE_FACEBOOK_LOGIN,
    HIDE_FACEBOOK_REGISTRATION,
    HIDE_APPLE_LOGIN,
    HIDE_APPLE_REGISTRATION,
    EMAIL_CODE_LOGIN_ENABLED,
  ];
  return Promise.all(flags.map((flag) => getBooleanFeatureVariant(flag)));
}

function userProperties(user: MaybeUser) {
  return {
    appVersion: readableAppVersion,
    finishedMedicalFlow: user?.finished_medical_flow ?? false,
    patientStatus: user?.patient_status,
    userRole: user?.userRole,
    doesCaregiverKnowPatientDiagnosis: user?.doesCaregiverKnowPatientDiagnosis,
    isNonPatient: user?.isNonPatient ?? false,
    state: user?.state,
    birthdateYear: user?.birth_date?.split('/')[2],
    isTestUser: isTestUser(user),
    identityProviderName: user?.identityProvider,
    fontScale: Math.round(deviceInfo.fontScale * 100) / 100,
    disease: user?.disease,
    marketingDiseaseCode: user?.marketingDiseaseCode,
  };
}

function isTestUser(user: MaybeUser) {
  return user?.cohorts.includes('isTestUser');
}

async function readInstallID() {
  try {
    return await getAppsFlyerInstallID();
  } catch {
    trackError('Could not get appsFlyer Install ID');
    return 'unknown';
  }
}

function sendLoginEvents(authType: string | null) {
  logEvent('user-CompletedLogin');
  iterableService.trackEvent('user-CompletedLogin');
  logAnalyticsEvent('Authentication-Login-Success', { auth_type: authType, post_registration: false });
}

/** Once for each registration, however often the new user is loaded. */
async function sendRegistrationEvents(authType: string | null) {
  const isSending = userDataService.isSendingRegistrationAnalyticsEvents;
  if (!getPendingRegistrationMethod() || getSentRegistrationAnalyticsEvents() || isSending) return;
  userDataService.isSendingRegistrationAnalyticsEvents = true;
  try {
    await sessionCountService.resetRelaunchCount();
    logEvent('user-CompletedRegistration');
    logAnalyticsEvent('Registration-CreateAccount-Success', { auth_type: authType });
    marketingEventService.logMarketingEventImmediate(MARKETING_EVENT.USER_REGISTERED);
    logAnalyticsEvent('Authentication-Login-Success', { auth_type: authType, post_registration: true });
  } finally {
    updateSentRegistrationAnalyticsEvents(true);
    userDataService.isSendingRegistrationAnalyticsEvents = false;
  }
}

function reportSetupError(error: unknown) {
  const failure = new Error(error instanceof Error ? error.message : JSON.stringify(error));
  failure.name = 'AnalyticsSetupError';
  trackError(failure);
}
