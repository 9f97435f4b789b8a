import { addSentryBreadcrumb } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { identityGuard, startIdentityEpoch } from '#/base/api/identityEpoch';
import { OutdatedAnswerError, SharedRead } from '#/base/api/sharedRead';
import { getQueryData, setQueryData } from '#/base/queries/queryClient';
import { currentAuthenticatedUser, keepCognitoUser } from '#/base/session/cognitoSession';
import { setLoggedInUserId } from '#/base/session/loggedInUser';
import { updatePendingRegistrationMethod } from '#/base/session/pendingMethods';
import type { CognitoUser } from '#/base/session/types';
import {
  deleteCopy,
  hasAnsweredMoodModalToday,
  isCopyFresh,
  readCopy,
  storeCopy,
  userServiceStorage,
} from '#/base/storage/userCopies';
import { fulfillWithTimeLimit, SECOND_MILLIS } from '#/base/time';
import { isAppActionsPayload, type AppActionsPayload } from '#/navigation/actions/dataDrivenAction';
import { reloadAppActionsAsync } from '#/navigation/appActions';

import { isUserInitialData, isUserProfileData } from './userProfile';
import type { PatientStatus, UserChanges, UserInitialData, UserProfileData, UserRole } from './userProfile';

export { userServiceStorage };

/** The account that POST "/users/register" creates. */
export interface RegistrationRecord {
  accepted_terms: true;
  social_login: boolean;
  has_full_birthday?: boolean;
  userRole?: UserRole;
  doesCaregiverKnowPatientDiagnosis?: boolean;
  disease?: string;
  initialDiagnosisDate?: Date | string;
}

interface Payload {
  data?: unknown;
}

export interface RestoredUser {
  profileData?: UserProfileData | null;
  initialData?: UserInitialData;
  errors: UserDataError[];
}

export interface UserDataError {
  type: 'profile' | 'initialData';
  error: unknown;
}

/** Longest wait for the app actions, in ms: nobody is kept out of the app for want of them. */
const APP_ACTIONS_LIMIT = 3000;

/** The app stands still while a person is being registered. */
const NO_RETRIES = { retries: 0, timeoutMs: 10 * SECOND_MILLIS };

/** Loads the signed-in user, keeps them on the device and in the query cache, and changes them on the backend. */
export class UserDataService {
  /** Set while the events of a new registration go out, so that they go out once. */
  isSendingRegistrationAnalyticsEvents = false;

  private readonly profileRead = new SharedRead(() =>
    apiClient.get<Payload>('/users/profile', { headers: { 'x-zrv-skip-logout': false } }),
  );
  private readonly initialDataRead = new SharedRead(() => apiClient.get<Payload>('/initial-data/user'));

  /** From the server. Null when it has no valid profile for the user; fails when the answer isn't the server's own. */
  async getUserProfile(): Promise<UserProfileData | null> {
    const { data } = await this.fetchUser();
    const profile = this.keepProfile(payloadOf(data));
    if (!profile) deleteCopy('profile');
    return profile;
  }

  /** From the server; undefined when the request failed. */
  async getUserInitialData(): Promise<UserInitialData | undefined> {
    try {
      const { data } = await this.fetchInitialUserData();
      return this.keepInitialData(data.data);
    } catch (error) {
      if (error instanceof OutdatedAnswerError) throw error;
      addSentryBreadcrumb({ type: 'error', message: 'Could not load the initial data', data: { error: String(error) } });
      return undefined;
    }
  }

  fetchUser() {
    return this.profileRead.get();
  }

  fetchInitialUserData() {
    return this.initialDataRead.get();
  }

  async fetchUserDataParallel() {
    const [profile, initialData] = await Promise.allSettled([this.fetchUser(), this.fetchInitialUserData()]);
    const errors: UserDataError[] = [];
    if (profile.status === 'rejected') errors.push({ type: 'profile', error: profile.reason });
    if (initialData.status === 'rejected') errors.push({ type: 'initialData', error: initialData.reason });
    return {
      profileResponse: profile.status === 'fulfilled' ? profile.value : undefined,
      initialDataResponse: initialData.status === 'fulfilled' ? initialData.value : undefined,
      errors,
    };
  }

  /** With `useCache` the profile may come from the device; the initial data, with the app actions, never does. */
  async _restoreUserAndAppActionsParallel(useCache = false): Promise<RestoredUser> {
    const storedProfile = useCache ? this._getUserProfileDataFromStorage() : null;
    if (storedProfile) {
      const initialData = await this.getUserInitialData();
      if (isUserInitialData(initialData)) return { profileData: storedProfile, initialData, errors: [] };
    }
    const isSamePerson = identityGuard();
    const { profileResponse, initialDataResponse, errors } = await this.fetchUserDataParallel();
    // One of the two may have been answered before a logout.
    if (!isSamePerson()) throw new OutdatedAnswerError();
    return {
      profileData: this.keepProfile(profileResponse && payloadOf(profileResponse.data)),
      initialData: this.keepInitialData(initialDataResponse?.data.data),
      errors,
    };
  }

  /** The last profile, unless it was fetched more than a day ago. */
  _getUserProfileDataFromStorage(): UserProfileData | null {
    if (!isCopyFresh('profile')) return null;
    const profile = [getQueryData<unknown>(['userProfile']), readCopy('profile')].find(isUserProfileData);
    if (!profile) return null;
    setLoggedInUserId(profile.id);
    return profile;
  }

  async _getAppActions(): Promise<AppActionsPayload | null> {
    // The server may have put the daily mood question into the bundle: a stored one serves only once that is answered.
    const stored = hasAnsweredMoodModalToday() ? readCopy('appActions') : undefined;
    if (isAppActionsPayload(stored)) return stored;
    const loaded = await fulfillWithTimeLimit(APP_ACTIONS_LIMIT, reloadAppActionsAsync(), null);
    if (isAppActionsPayload(loaded)) return loaded;
    addSentryBreadcrumb({
      message: 'Could not load app actions from "reloadAppActionsAsync", falling back to initialData',
    });
    const appActions = getQueryData<UserInitialData>(['initialData'])?.appActions;
    return isAppActionsPayload(appActions) ? appActions : null;
  }

  userRegister(record: RegistrationRecord) {
    updatePendingRegistrationMethod('email');
    return apiClient.post<{ user?: unknown }>('/users/register', record, NO_RETRIES);
  }

  async userEdit(changes: UserChanges, userId: number) {
    const path = `/users/${userId}`;
    // Fields are stored one by one: only changes of the same one have to wait for each other.
    const record = Object.keys(changes).map((field) => `${path} ${field}`);
    const res = await apiClient.put<unknown>(path, changes, { ...NO_RETRIES, record });
    this.profileRead.forget();
    // The picture's content has no place in the profile, which the device keeps.
    const { profile_picture: _, ...fields } = changes;
    this._patchUserProfileCache(fields);
    return { res, user: res.data };
  }

  async setPatientStatus(status?: PatientStatus | null, userId?: number | null): Promise<void> {
    if (status && userId) await this.userEdit({ patient_status: status }, userId);
  }

  /** Marks the request for medical records as done until the next profile arrives. */
  userSignComplete(): void {
    this._patchUserProfileCache({ finished_medical_flow: true });
  }

  _patchUserProfileCache(changes: Partial<UserProfileData>): void {
    setQueryData<UserProfileData | null>(['userProfile'], (profile) => profile && { ...profile, ...changes });
  }

  /** For a sign-in and a logout: nothing of the last user stays. */
  clearCache(): void {
    startIdentityEpoch();
    setLoggedInUserId(null);
    userServiceStorage.clearAll();
  }

  loginCognitoSuccessful(cognitoUser: CognitoUser): void {
    addSentryBreadcrumb({ message: 'loginCognitoSuccessful' });
    this.clearCache();
    keepCognitoUser(cognitoUser);
  }

  async getCognitoUser(nullOnFailure = false): Promise<CognitoUser | null> {
    try {
      return keepCognitoUser(await currentAuthenticatedUser());
    } catch (error) {
      if (!nullOnFailure) throw error;
      return keepCognitoUser(null);
    }
  }

  private keepProfile(profile: unknown): UserProfileData | null {
    if (!isUserProfileData(profile)) return null;
    setQueryData(['userProfile'], profile);
    storeCopy('profile', profile);
    setLoggedInUserId(profile.id);
    return profile;
  }

  private keepInitialData(initialData: unknown): UserInitialData | undefined {
    if (!isUserInitialData(initialData)) return undefined;
    setQueryData(['initialData'], initialData);
    storeCopy('initialData', initialData);
    if (isAppActionsPayload(initialData?.appActions)) {
      setQueryData(['appActions'], initialData.appActions);
      storeCopy('appActions', initialData.appActions);
    }
    return initialData;
  }
}

/** What lies between phone and server answers too: with a page to sign in to a network, or with nothing. */
function payloadOf(body: unknown): unknown {
  if (typeof body === 'object' && body !== null && 'data' in body) return body.data;
  throw new Error('The answer does not come from the backend.');
}

export const userDataService = new UserDataService();
