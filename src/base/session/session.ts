import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { getZrvAccessToken, getZrvRefreshToken, refreshAccessTokenWithRetries } from '#/base/session/emailCodeTokens';
import { loadStoredSession } from '#/base/session/storedSession';

import { setCognitoTokens } from '../api/apiClient';
import { isAuthenticationError, isConnectionFailure } from '../api/apiErrors';
import { identityGuard, whileSamePerson } from '../api/identityEpoch';
import { mmkvAuthRefreshStorage } from '../storage/mmkvService';
import { fulfillWithTimeLimit, MINUTE_MILLIS, SECOND_MILLIS } from '../time';
import { refreshCognitoSessionWithRetries } from './cognitoSession';

/*
 * A person is signed in as long as a refresh token is stored: one of the backend, after a one-time e-mail code, or one
 * of the identity service. All refreshes go through `refreshSession`, which runs one at a time and is joined by whoever
 * asks meanwhile. The refresh request itself never asks for one (see SESSION_PATHS in the API client).
 */

/** What a refresh renewed; null when there was no connection, or the person has signed out meanwhile. */
export type SessionKind = 'magic-auth' | 'cognito' | null;

const LAST_REFRESH_KEY = 'lastSessionRefreshTime';
const REFRESH_SESSION_MINUTES = 10;
/** A slow refresh goes on by itself; the requests that need it join it. */
const REFRESH_WAIT_MS = 3 * SECOND_MILLIS;

class TokenRefreshMutex {
  refreshPromise: Promise<SessionKind> | null = null;

  /** Starts a refresh, or joins the one that runs. */
  acquireForRefresh(start: () => Promise<SessionKind>): Promise<SessionKind> {
    this.refreshPromise ??= start().finally(() => {
      this.refreshPromise = null;
    });
    return this.refreshPromise;
  }
}

export const tokenRefreshMutex = new TokenRefreshMutex();

/** Whether somebody is signed in on this device. Asks no server. */
export async function hasSession(): Promise<boolean> {
  return getZrvRefreshToken() !== undefined || (await loadStoredSession()) !== null;
}

/** Fails with the authentication error when the session is over. */
export function refreshSession(): Promise<SessionKind> {
  return tokenRefreshMutex.acquireForRefresh(renewSession);
}

async function renewSession(): Promise<SessionKind> {
  const isSamePerson = identityGuard();
  try {
    const kind = getZrvRefreshToken() ? 'magic-auth' : 'cognito';
    await whileSamePerson(kind === 'magic-auth' ? refreshAccessTokenWithRetries() : refreshCognitoSessionWithRetries());
    recordSessionRefresh();
    return kind;
  } catch (error) {
    if (isConnectionFailure(error) || !isSamePerson()) return null;
    if (!isAuthenticationError(error)) trackError(error);
    logEvent('error-MayNeedToReauthenticate', error instanceof Error ? error : new Error(String(error)));
    throw error;
  }
}

/** Hands the stored tokens to the API client and renews a session that was last renewed a while ago. Never fails. */
export async function refreshSessionIfNecessary(): Promise<void> {
  const session = await loadStoredSession();
  if (session) setCognitoTokens(session);

  if ((session || getZrvRefreshToken()) && isRefreshDue()) {
    await fulfillWithTimeLimit(REFRESH_WAIT_MS, refreshSession().catch(noteFailedRefresh), null);
  }
}

export function recordSessionRefresh(): void {
  mmkvAuthRefreshStorage.set(LAST_REFRESH_KEY, Date.now());
}

function isRefreshDue(): boolean {
  const lacksAccessToken = getZrvRefreshToken() !== undefined && getZrvAccessToken() === undefined;
  const lastRefresh = mmkvAuthRefreshStorage.getNumber(LAST_REFRESH_KEY);
  if (lastRefresh === undefined) {
    addSentryBreadcrumb({
      message: 'Did not find lastSessionRefreshTime in storage, triggering for possibly the first time.',
    });
  }
  return lacksAccessToken || lastRefresh === undefined || Date.now() - lastRefresh > REFRESH_SESSION_MINUTES * MINUTE_MILLIS;
}

function noteFailedRefresh(error: unknown): null {
  if (!isAuthenticationError(error)) {
    addSentryBreadcrumb({ message: 'Unexpected error during refresh', data: { error: String(error) } });
  }
  return null;
}
