import axios, {
  CanceledError,
  create as createAxios,
  isCancel,
  type AxiosError,
  type AxiosInstance,
  type InternalAxiosRequestConfig,
} from 'axios';
import axiosRetry, { exponentialDelay } from 'axios-retry';

import { isAuthenticationError } from '#/app/apiErrors';
import { appStatusService } from '#/app/appStatusService';
import { identityGuard } from '#/app/identityEpoch';
import { explainSignOut } from '#/app/lifecycle/routeUser';
import type { CognitoSession } from '#/auth/identity/types';
import { logoutAndCleanUp } from '#/auth/logout';
import { getZrvRefreshToken } from '#/auth/session/emailCodeTokens';
import { hasSession, refreshSession, refreshSessionIfNecessary } from '#/auth/session/session';
import { buildSettings } from '#/platform/buildSettings';
import { deviceInfo } from '#/platform/deviceInfo';
import { locale } from '#/platform/locale';

/*
 * The one client of the backend. Paths are relative to its base URL. A failed request is sent up to three times more;
 * pass `{ 'axios-retry': { retries: 0 } }` where it must not be. A POST that got no answer is never sent again, since
 * it may have been carried out, unless the request says `isRead: true`.
 */

declare module 'axios' {
  interface AxiosRequestConfig {
    /** A POST that changes nothing, so that it may be sent again when no answer came. */
    isRead?: boolean;
    /** Set by the client: whether the person whose identity the request carried is still signed in. */
    isSamePerson?: () => boolean;
  }
}

const TIMEOUT_MS = 10_000;
const RETRIES = 3;

const SKIP_LOGOUT_HEADER = 'x-zrv-skip-logout';
const EMAIL_CODE_HEADER = 'x-zrv-access-token';
const COGNITO_HEADERS = {
  accessToken: 'x-cog-access-token',
  idToken: 'x-cog-id-token',
  refreshToken: 'x-cog-refresh-token',
} as const;
const IDENTITY_HEADERS = [...Object.values(COGNITO_HEADERS), EMAIL_CODE_HEADER];

const REFRESH_PATH = '/magic-auth/refresh';
/** Requests of the session itself. They never start a refresh or a logout, which may be waiting for them. */
const SESSION_PATHS = [REFRESH_PATH, '/auth/logout'];
/** A session that can't be refreshed for these is no reason to sign the user out. */
const LOGOUT_EXEMPT_PATHS = ['/users/iterableJWT'];

export const apiClient = createClient();

export default apiClient;

function createClient(): AxiosInstance {
  // The few requests to other services share the time-out.
  Object.assign(axios.defaults, { baseURL: buildSettings.zorvixApiUrl, timeout: TIMEOUT_MS });

  const client = createAxios({
    baseURL: buildSettings.zorvixApiUrl,
    timeout: TIMEOUT_MS,
    // Paths also come from content and links: the identity headers must not follow one to another host.
    allowAbsoluteUrls: false,
    // No cookie names the person: looking for one would hold up every request.
    withXSRFToken: false,
  });
  Object.assign(client.defaults.headers.common, {
    'x-api-key': buildSettings.RN_ZORVIX_API_KEY,
    'x-zrv-release-type': buildSettings.RN_RELEASE_TYPE,
    'x-zrv-app-version': deviceInfo.readableVersion,
    'x-zrv-app-platform': 'android',
    'x-zrv-app-device-country': locale.country,
    'x-zrv-app-device-timezone': locale.timeZone,
  });
  client.interceptors.request.use(addIdentity);
  client.interceptors.response.use(
    (response) => {
      refuseForAnother(response.config);
      return response;
    },
    (error: AxiosError) => {
      refuseForAnother(error.config);
      throw error;
    },
  );
  axiosRetry(client, {
    retries: RETRIES,
    retryDelay: exponentialDelay,
    shouldResetTimeout: true,
    retryCondition: handleTokenRefreshRetries,
  });
  return client;
}

export function setCognitoTokens(session: CognitoSession): void {
  const headers = apiClient.defaults.headers.common;
  headers[COGNITO_HEADERS.accessToken] = session.accessToken;
  headers[COGNITO_HEADERS.idToken] = session.idToken;
  headers[COGNITO_HEADERS.refreshToken] = session.refreshToken;
}

export function removeCognitoToken(): void {
  for (const name of Object.values(COGNITO_HEADERS)) delete apiClient.defaults.headers.common[name];
}

export function hasCognitoTokensSet(): boolean {
  return typeof apiClient.defaults.headers.common[COGNITO_HEADERS.accessToken] === 'string';
}

/** Sets or removes the access token of a session that a one-time e-mail code gave. */
export function setEmailCodeToken(accessToken: string | null): void {
  if (accessToken) apiClient.defaults.headers.common[EMAIL_CODE_HEADER] = accessToken;
  else delete apiClient.defaults.headers.common[EMAIL_CODE_HEADER];
}

export function getEmailCodeToken(): string | undefined {
  const token = apiClient.defaults.headers.common[EMAIL_CODE_HEADER];
  return typeof token === 'string' ? token : undefined;
}

/** Runs before every attempt. One that is sent again would else carry the tokens of the attempt that failed. */
async function addIdentity(config: InternalAxiosRequestConfig): Promise<InternalAxiosRequestConfig> {
  refuseForAnother(config);
  if (!carriesIdentity() && !SESSION_PATHS.includes(config.url ?? '')) await refreshSessionIfNecessary();

  for (const name of IDENTITY_HEADERS) {
    const value = apiClient.defaults.headers.common[name];
    if (typeof value === 'string') config.headers.set(name, value);
    else config.headers.delete(name);
  }
  if (carriesIdentity()) config.isSamePerson ??= identityGuard();
  return config;
}

function carriesIdentity(): boolean {
  return hasCognitoTokensSet() || getEmailCodeToken() !== undefined;
}

/** What was begun for a person who has signed out since is not sent again, and its answer reaches no store. */
function refuseForAnother(config: InternalAxiosRequestConfig | undefined): void {
  if (config?.isSamePerson?.() === false) throw new CanceledError('The person has signed out.', config);
}

/** Decides whether a failed request is sent again, after a refresh of the session where that may help. */
export async function handleTokenRefreshRetries(error: AxiosError): Promise<boolean> {
  const { config, response } = error;
  const path = config?.url ?? '';
  const status = response?.status;
  const { code, message = 'Maintenance mode' }: { code?: string; message?: string } = Object(response?.data);

  if (isCancel(error)) return false;
  if (SESSION_PATHS.includes(path)) return !isRefusal(status) && code !== 'maintenance.mode' && mayRepeat(error);
  if (status === 503 && code === 'maintenance.mode') {
    appStatusService.setMaintenanceMode(true, message);
    await logoutAndCleanUp();
    return false;
  }
  if (status === 401 && code === 'magicAuth.emailCode.not.found') return false;
  if (status === 400 && path === '/magic-auth/request-email') return false;

  const skipsLogout = String(config?.headers.get(SKIP_LOGOUT_HEADER)) === 'true';
  const isEmailCodeRefusal = status === 403 && !skipsLogout && getZrvRefreshToken() !== undefined;
  if (status === 401 || isEmailCodeRefusal) {
    return renewSession({ mayLogOut: !skipsLogout && !LOGOUT_EXEMPT_PATHS.includes(path) });
  }
  return mayRepeat(error);
}

/** False when there is no session or it is over. Any other trouble with the refresh may be gone at the next attempt. */
async function renewSession({ mayLogOut }: { mayLogOut: boolean }): Promise<boolean> {
  if (!(await hasSession())) return false;
  try {
    await refreshSession();
    return true;
  } catch (error) {
    if (!isAuthenticationError(error)) return true;
    if (mayLogOut) {
      await logoutAndCleanUp();
      void explainSignOut();
    }
    return false;
  }
}

function isRefusal(status: number | undefined): boolean {
  return status === 401 || status === 403;
}

function mayRepeat({ config, response }: AxiosError): boolean {
  const mayHaveBeenCarriedOut = config?.method === 'post' && !response;
  return !mayHaveBeenCarriedOut || config.isRead === true || config.url === REFRESH_PATH;
}
