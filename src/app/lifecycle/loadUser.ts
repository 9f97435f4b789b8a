import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { logEvent, trackPerformanceEvent } from '#/analytics/events';
import { currentAuthenticationType } from '#/auth/identity/cognito';
import { cleanUpLostSession, explainSignOut, logoutAndCleanUp } from '#/auth/logout';
import { isApiResponseError, isAuthenticationError } from '#/base/api/apiErrors';
import { HttpError } from '#/base/api/http';
import { identityGuard } from '#/base/api/identityEpoch';
import { isAuthTypeSocialLogin, updatePendingRegistrationMethod } from '#/base/session/pendingMethods';
import { hasSession, refreshSession, refreshSessionIfNecessary } from '#/base/session/session';
import type { CognitoUser } from '#/base/session/types';
import { isInternetConnectionGood } from '#/base/signals';
import { mmkvService } from '#/base/storage/mmkvService';
import { fulfillWithTimeLimit } from '#/base/time';
import { giveMarketingConsent } from '#/marketing/giveMarketingConsent';
import { marketingEventService } from '#/marketing/marketingEventService';
import type { AppActionsPayload } from '#/navigation/actions/dataDrivenAction';
import { navigationStructureService } from '#/navigation/structure/navigationStructureService';
import { PreRegistrationMmkvCache } from '#/user/preRegistrationStore';
import { unsentAnswersOf } from '#/user/unsentAnswers';
import { userDataService, userServiceStorage } from '#/user/userDataService';
import type { UserProfileData } from '#/user/userProfile';

import type { AppLifecycleOrigin } from './types';

export interface LoadUserResult {
  user?: UserProfileData | null;
  appActions?: AppActionsPayload | null;
  /** As the connectivity check answered: null means undetermined. */
  goodInternetConnection: boolean | null;
  /** Why the user was loaded; "registration" when their account had to be made first. */
  origin: AppLifecycleOrigin;
  /** There is no account yet, and its questions are still to be answered. */
  shouldRedirectToPreRegOnboarding?: boolean;
  /** There may well be a user: the connection or the server failed. */
  isUnreachable?: boolean;
  /** The session was refused or lost, which has signed the user out. They have been told. */
  wasSignedOut?: boolean;
  /** Somebody signed in or out meanwhile, and whoever did routes them. */
  isOutdated?: boolean;
}

export interface LoadUserOptions {
  /** Somebody who has just signed in to the user pool. If the backend doesn't know them, their account is made. */
  cognitoUser?: CognitoUser;
  /** Those that the caller has just read: they are not asked for again. */
  appActions?: AppActionsPayload | null;
}

/** What has made the app load the user here can do with the profile on the device. */
const ORIGINS_USING_CACHE: readonly AppLifecycleOrigin[] = ['notification', 'deepLink', 'launch', 'reconnect'];
/** A refused session ends here; elsewhere the user is in the middle of something. */
const ORIGINS_ENDING_SESSION: readonly AppLifecycleOrigin[] = ['launch', 'login', 'registration'];

/** Longest waits for the server, in ms: with a profile on the device nobody has to wait for a new one. */
const RESTORE_LIMIT = 15_000;
const RESTORE_LIMIT_WITH_COPY = 3_000;

/** Never fails: what went wrong is in the result, or has signed the user out. */
export function loadUser(origin: AppLifecycleOrigin, options: LoadUserOptions = {}): Promise<LoadUserResult> {
  return new UserLoad(origin, options).run();
}

/** One loading of the user. What goes wrong on the way decides whether they stay signed in. */
class UserLoad {
  private isSamePerson = identityGuard();
  private user?: UserProfileData | null;
  private isRefused = false;
  private isUnreachable = false;
  private hasTriedRegistration = false;
  private needsOnboarding = false;

  constructor(
    private readonly from: AppLifecycleOrigin,
    private readonly options: LoadUserOptions,
  ) {}

  async run(): Promise<LoadUserResult> {
    const goodInternetConnection = await isInternetConnectionGood();
    if (goodInternetConnection === false) {
      return { goodInternetConnection, origin: this.from, isUnreachable: true };
    }
    const startTime = performance.now();
    const outcome = (await hasSession()) ? await this.loadSignedInUser() : {};
    const isNobody = !outcome.user && !outcome.wasSignedOut && this.isSamePerson() && !(await hasSession());
    if (isNobody) outcome.wasSignedOut = await this.forgetLastPerson();
    if (outcome.wasSignedOut) void explainSignOut();
    const origin = this.hasTriedRegistration ? 'registration' : this.from;
    const state = (this.isRefused || this.isUnreachable) && !outcome.user ? 'error' : 'success';
    void trackPerformanceEvent('loadUserSetupStep', performance.now() - startTime, { from: origin, state });
    return { ...outcome, goodInternetConnection, origin, isOutdated: !this.isSamePerson() };
  }

  /** Their session may have run out while the app was closed. Answers whether there was anybody. */
  private async forgetLastPerson(): Promise<boolean> {
    const wasSignedIn = userServiceStorage.getAllKeys().length > 0;
    // Else advertising services would hear of it under the next person's number.
    marketingEventService.clearDisease();
    await cleanUpLostSession();
    // Whoever has signed in meanwhile is somebody else.
    if (!(await hasSession())) this.isSamePerson = identityGuard();
    return wasSignedIn;
  }

  private async loadSignedInUser(): Promise<Partial<LoadUserResult>> {
    await refreshSessionIfNecessary();
    await this.restore();
    if (!this.isSamePerson()) return {};
    if (this.needsOnboarding) return { shouldRedirectToPreRegOnboarding: true };
    if (this.isRefused && !this.isUnreachable && (await this.endSession())) return { wasSignedOut: true };

    const user = this.user ?? userDataService._getUserProfileDataFromStorage();
    if (!user) return { isUnreachable: this.isUnreachable };
    giveMarketingConsent();
    void settleAnswers(user);
    const [appActions] = await Promise.all([
      this.options.appActions ?? userDataService._getAppActions(),
      // Each user has their own routes.
      this.isSignIn() && navigationStructureService.refetchNavigation().catch(trackError),
    ]);
    return { user, appActions };
  }

  private isSignIn(): boolean {
    return (this.from === 'login' && !this.hasTriedRegistration) || this.from.startsWith('magicAuth');
  }

  private async restore() {
    const limit = userDataService._getUserProfileDataFromStorage() ? RESTORE_LIMIT_WITH_COPY : RESTORE_LIMIT;
    const restoring = userDataService._restoreUserAndAppActionsParallel(ORIGINS_USING_CACHE.includes(this.from));
    const restored = await fulfillWithTimeLimit(limit, restoring, null).catch(this.reportUnlessOutdated);
    this.user = restored?.profileData;
    this.isUnreachable = !restored;
    for (const { error } of restored?.errors ?? []) {
      if (this.isSamePerson() && !this.hasTriedRegistration) await this.handleFailure(error);
    }
  }

  private async handleFailure(error: unknown) {
    const status = error instanceof HttpError ? error.response?.status : undefined;
    if (status === 403 && isApiResponseError(error)) return this.registerMissingAccount();
    if (isAuthenticationError(error) || (status === 401 && (await isSessionRefused()))) this.isRefused = true;
    else this.isUnreachable = true;
    // Answers like 502 and silence come from the road to the server and say nothing about the app.
    if (status === 401 || status === 500 || !(error instanceof HttpError)) trackError(error);
  }

  /** The user pool knows the person, the backend doesn't. */
  private async registerMissingAccount() {
    const { cognitoUser } = this.options;
    addSentryBreadcrumb({ message: 'API response returned a 403. trying to register' });
    if (!cognitoUser) return;
    this.hasTriedRegistration = true;
    try {
      this.needsOnboarding = !(await registerFromAnswers(cognitoUser));
      if (this.needsOnboarding) return;
      const { profileData } = await userDataService._restoreUserAndAppActionsParallel();
      this.user = profileData;
      this.isUnreachable = !profileData;
    } catch (error) {
      addSentryBreadcrumb({ type: 'error', message: 'Error During Registration Fallback' });
      this.reportUnlessOutdated(error);
      this.isRefused = true;
    }
  }

  private reportUnlessOutdated = (error: unknown): null => {
    if (this.isSamePerson()) trackError(error);
    return null;
  };

  /** Signs the user out, unless they are in the middle of something. */
  private async endSession(): Promise<boolean> {
    if (!ORIGINS_ENDING_SESSION.includes(this.from)) {
      if (this.from !== 'appActive') trackError('Unexpected origin while loading the user', { origin: this.from });
      return false;
    }
    if (this.from !== 'launch') trackError('Unexpected error during login or registration');
    await logoutAndCleanUp({ navigateToLogin: false, resetIterableEmail: true });
    this.isSamePerson = identityGuard();
    return true;
  }
}

/** Without a connection to the service that renews tokens, the backend refuses an old one: that ends no session. */
async function isSessionRefused(): Promise<boolean> {
  try {
    return (await refreshSession()) !== null;
  } catch (error) {
    return isAuthenticationError(error);
  }
}

/** Makes the backend account from the answers on the device, which stay there until it exists. False: some are missing. */
async function registerFromAnswers(cognitoUser: CognitoUser): Promise<boolean> {
  const authType = await currentAuthenticationType();
  logEvent('auto-missingDbUserForCognitoUser');
  updatePendingRegistrationMethod(authType);
  if (!new PreRegistrationMmkvCache().getAllValuesWithSubsetRequired()) return false;
  const isSocial = isAuthTypeSocialLogin(authType);
  const { registerUser } = await import('#/auth/registerUser');
  await registerUser(cognitoUser, isSocial, isSocial ? undefined : true);
  return true;
}

/** Answers for a new account are of no use to somebody who has one, unless it is theirs and lacks them. Never fails. */
async function settleAnswers(user: UserProfileData) {
  try {
    mmkvService.clearAll('pre-registration');
    if (!(await unsentAnswersOf(user))) return;
    const [{ sendUnsentAnswers }, { refreshByDisease }] = await Promise.all([
      import('#/auth/registerUser'),
      import('#/treatment/diseases/refreshByDisease'),
    ]);
    await sendUnsentAnswers();
    await refreshByDisease();
  } catch (error) {
    trackError(error);
  }
}
