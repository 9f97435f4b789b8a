import { Amplify, createAmplifyContext } from 'aws-amplify';
import { createUserPoolsTokenProvider } from 'aws-amplify/adapter-core';
import {
  confirmResetPassword,
  signIn as signInToPool,
  signInWithRedirect,
  signOut as signOutOfPool,
  signUp as signUpToPool,
  updateUserAttributes as updatePoolAttributes,
} from 'aws-amplify/auth';
import { cognitoUserPoolsTokenProvider } from 'aws-amplify/auth/cognito';
import { ConsoleLogger, defaultStorage, Hub } from 'aws-amplify/utils';

import { hostedPageAddress, sendHostedPageRequestsToDemo } from '#/auth/identity/demoHostedPage';
import { authHub, type AuthEventName } from '#/auth/identity/hub';
import { amplifyUrlOpener, type OpenedPage, returned } from '#/auth/identity/inAppBrowserService';
import { redirectAddress } from '#/auth/identity/redirectAddress';
import { NotAuthenticatedError } from '#/base/api/apiErrors';
import { identityGuard } from '#/base/api/identityEpoch';
import { getAppVersion } from '#/base/appVersion';
import { AmplifyAsyncStorage } from '#/base/session/AmplifyAsyncStorage';
import type { CognitoAttributes, SocialLoginProvider } from '#/base/session/types';
import { fulfillOrThrow, SECOND_MILLIS } from '#/base/time';
import { buildSettings } from '#/platform/buildSettings';

/*
 * The adapter over the identity service's client, and the one module that knows it. It is large, so it is loaded through
 * `import()` when a session has to be made or renewed. What the rest of the app sees are the events of `authHub` and
 * errors whose `name` and `code` are the service's.
 */

/** The client itself would wait for ever. */
const ANSWER_LIMIT_MS = 10 * SECOND_MILLIS;
/** A sign-in takes two answers. */
const SIGN_IN_LIMIT_MS = 2 * ANSWER_LIMIT_MS;

const NO_ANSWER = 'Network Error';

/** After these the refresh token is worth nothing any more. */
const REFUSALS = [
  'NotAuthorizedException',
  'TokenRevokedException',
  'RefreshTokenReuseException',
  'UserNotFoundException',
  'UserNotConfirmedException',
  'PasswordResetRequiredException',
];

const EVENTS: Record<string, AuthEventName> = {
  signedIn: 'signIn',
  signedOut: 'signOut',
  signInWithRedirect: 'cognitoHostedUI',
  tokenRefresh: 'tokenRefresh',
  tokenRefresh_failure: 'tokenRefresh_failure',
};

/** What the client calls a next step of the sign-in, the app knows as the service's refusal. */
const REFUSING_STEPS: Record<string, string> = {
  RESET_PASSWORD: 'PasswordResetRequiredException',
  CONFIRM_SIGN_UP: 'UserNotConfirmedException',
};

const PROVIDERS = { Google: 'Google', Facebook: 'Facebook', SignInWithApple: 'Apple' } as const;

const userPool = {
  userPoolId: buildSettings.RN_COGNITO_USER_POOL_ID,
  userPoolClientId: buildSettings.RN_COGNITO_CLIENT_ID,
  ...(buildSettings.RN_COGNITO_ENDPOINT && { userPoolEndpoint: buildSettings.RN_COGNITO_ENDPOINT }),
};
const providers = { Auth: { tokenProvider: cognitoUserPoolsTokenProvider } };

configure();

function configure(): void {
  // It would warn of an address of its own, which the demo's user pool has.
  ConsoleLogger.LOG_LEVEL = 'ERROR';
  cognitoUserPoolsTokenProvider.setAuthConfig({ Cognito: userPool });
  cognitoUserPoolsTokenProvider.setKeyValueStorage(itemsWhile(() => true));
  nameLostConnections();
  sendHostedPageRequestsToDemo();
  // A browser page that was reloaded on the hosted sign-in page would have every other sign-in wait for that one.
  forgetHostedPage('inflightOAuth');
  // Without the hosted sign-in page, which the client would open again to sign out.
  Amplify.configure({ Auth: { Cognito: userPool } }, providers);

  Hub.listen('auth', ({ payload }) => {
    const event = EVENTS[payload.event];
    if (event) authHub.dispatch({ event, message: payload.message });
  });
}

/**
 * The client knows a lost connection by the `TypeError` with which `fetch` fails by the standard, and ends the session for
 * any other failure. The phone's fails with an error that has no name.
 */
function nameLostConnections(): void {
  const { fetch } = globalThis;
  globalThis.fetch = (...request) =>
    fetch(...request).catch((error: unknown) => {
      const isNamed = error instanceof Error && error.name !== 'Error';
      throw isNamed ? error : new TypeError(String(error), { cause: error });
    });
}

/** The client's storage, which changes nothing any more once the condition has ended. */
function itemsWhile(mayChange: () => boolean) {
  return {
    async getItem(key: string) {
      await AmplifyAsyncStorage.load();
      return AmplifyAsyncStorage.getItem(key) ?? null;
    },
    async setItem(key: string, value: string) {
      if (mayChange()) AmplifyAsyncStorage.setItem(key, value);
    },
    async removeItem(key: string) {
      if (mayChange()) AmplifyAsyncStorage.removeItem(key);
    },
    async clear() {
      if (mayChange()) AmplifyAsyncStorage.clear();
    },
  };
}

/** Signs in and says what the service wants first, if anything. An answer that comes too late signs nobody in. */
export async function signIn(email: string, password: string): Promise<'signedIn' | 'newPasswordRequired'> {
  let isAwaited = true;
  const tokenProvider = createUserPoolsTokenProvider({ Cognito: userPool }, itemsWhile(() => isAwaited));
  const context = createAmplifyContext({ Auth: { Cognito: userPool } }, { Auth: { tokenProvider } });
  try {
    const signingIn = signInToPool(context, {
      username: email,
      password,
      options: {
        authFlowType: buildSettings.RN_COGNITO_AUTH_FLOW === 'USER_PASSWORD_AUTH' ? 'USER_PASSWORD_AUTH' : 'USER_SRP_AUTH',
        clientMetadata: clientMetadata(),
      },
    });
    const { isSignedIn, nextStep } = await fulfillOrThrow(SIGN_IN_LIMIT_MS, signingIn, NO_ANSWER);
    if (isSignedIn) return 'signedIn';
    if (nextStep.signInStep === 'CONFIRM_SIGN_IN_WITH_NEW_PASSWORD_REQUIRED') return 'newPasswordRequired';
    throw serviceError(REFUSING_STEPS[nextStep.signInStep] ?? nextStep.signInStep);
  } catch (error) {
    const failure = inAppWords(error);
    authHub.dispatch({ event: 'signIn_failure', data: failure });
    throw failure;
  } finally {
    isAwaited = false;
  }
}

export async function signUp(email: string, password: string, attributes: CognitoAttributes): Promise<void> {
  const stopWatching = watchForLostAnswers();
  const signingUp = signUpToPool({
    username: email,
    password,
    options: { userAttributes: { email, ...attributes }, clientMetadata: clientMetadata() },
  });
  const error = await translated(signingUp).then(
    () => undefined,
    (failure: Error) => failure,
  );
  // The client repeats what got no answer: it has made the account itself that it finds then.
  const isOwnAccount = stopWatching() && error?.name === 'UsernameExistsException';
  if (error && !isOwnAccount) throw error;
}

/** Gives what ends it, and tells whether a request got no answer meanwhile. */
function watchForLostAnswers(): () => boolean {
  const { fetch } = globalThis;
  let hasLostAnswer = false;
  globalThis.fetch = async (...request) => {
    try {
      return await fetch(...request);
    } catch (error) {
      hasLostAnswer = true;
      throw error;
    }
  };
  return () => {
    globalThis.fetch = fetch;
    return hasLostAnswer;
  };
}

/** Shows the hosted sign-in page. What comes of it is told by the events. */
export function signInWithSocialProvider(provider: SocialLoginProvider): Promise<void> {
  return signInOnHostedPage(provider, (url, redirectUrl) => amplifyUrlOpener(hostedPageAddress(url), redirectUrl));
}

/**
 * Ends the sign-in whose page has led back to this address, after the phone had ended the app in the meantime. The client
 * can only begin one: it gets back what it has kept of the first.
 */
export async function finishSocialSignIn(returnAddress: string): Promise<void> {
  const keys = ['oauthState', 'oauthPKCE'].map(markKey);
  const kept = await Promise.all(keys.map((key) => defaultStorage.getItem(key)));
  if (kept.includes(null)) return;
  await signInOnHostedPage('Google', async () => {
    await Promise.all(keys.map((key, index) => defaultStorage.setItem(key, kept[index] ?? '')));
    return returned(returnAddress);
  });
}

async function signInOnHostedPage(
  provider: SocialLoginProvider,
  openPage: (url: string, redirectUrl?: string) => Promise<OpenedPage>,
): Promise<void> {
  const oauth = {
    domain: buildSettings.RN_COGNITO_DOMAIN,
    scopes: ['phone', 'email', 'profile', 'openid', 'aws.cognito.signin.user.admin'],
    redirectSignIn: [redirectAddress('auth')],
    redirectSignOut: [redirectAddress('logout')],
    responseType: 'code' as const,
  };
  const context = createAmplifyContext({ Auth: { Cognito: { ...userPool, loginWith: { oauth } } } }, providers);

  let isCanceled = false;
  try {
    await signInWithRedirect(context, {
      provider: PROVIDERS[provider],
      options: {
        // The browser still knows who signed in last on this phone.
        prompt: 'SELECT_ACCOUNT',
        authSessionOpener: async (url, [redirectUrl]) => {
          const result = await openPage(url, redirectUrl);
          isCanceled = result.type === 'canceled';
          return result;
        },
      },
    });
  } catch (error) {
    if (!isCanceled) authHub.dispatch({ event: 'cognitoHostedUI_failure', data: inAppWords(error) });
  }
}

/** Fails with the authentication error when the service refuses. */
export async function renewSession(): Promise<void> {
  // It may end late: by then somebody else may have signed in, whose tokens it must neither replace nor remove.
  const provider = createUserPoolsTokenProvider({ Cognito: userPool }, itemsWhile(identityGuard()));
  const tokens = await translated(provider.getTokens({ forceRefresh: true })).catch((error: Error) => {
    throw REFUSALS.includes(error.name) ? new NotAuthenticatedError() : error;
  });
  if (!tokens) throw new NotAuthenticatedError();
}

export async function updateUserAttributes(attributes: CognitoAttributes): Promise<void> {
  const given = Object.entries(attributes).filter((entry): entry is [string, string] => entry[1] !== undefined);
  await translated(updatePoolAttributes({ userAttributes: Object.fromEntries(given) }));
  // The attributes that the app reads are those of the session's id token.
  await renewSession();
}

export function confirmPasswordReset(email: string, confirmationCode: string, newPassword: string): Promise<void> {
  return translated(
    confirmResetPassword({
      username: email,
      confirmationCode,
      newPassword,
      options: { clientMetadata: clientMetadata() },
    }),
  );
}

/** Ends the session that these items were, on the device no longer. */
export function signOut(items: Map<string, string>): Promise<void> {
  forgetHostedPage('oauthSignIn');
  const storage = {
    getItem: async (key: string) => items.get(key) ?? null,
    setItem: async (key: string, value: string) => void items.set(key, value),
    removeItem: async (key: string) => void items.delete(key),
    clear: async () => items.clear(),
  };
  const tokenProvider = createUserPoolsTokenProvider({ Cognito: userPool }, storage);
  return translated(signOutOfPool(createAmplifyContext({ Auth: { Cognito: userPool } }, { Auth: { tokenProvider } })));
}

function forgetHostedPage(mark: 'inflightOAuth' | 'oauthSignIn'): void {
  void defaultStorage.removeItem(markKey(mark));
}

/** The client keeps marks of the hosted sign-in page in a storage of its own. */
function markKey(mark: string): string {
  return `CognitoIdentityServiceProvider.${userPool.userPoolClientId}.${mark}`;
}

function clientMetadata() {
  return { mobileClientVersion: getAppVersion() };
}

function translated<Answer>(answer: Promise<Answer>): Promise<Answer> {
  return fulfillOrThrow(ANSWER_LIMIT_MS, answer, NO_ANSWER).catch((error: unknown) => {
    throw inAppWords(error);
  });
}

/** A lost connection reaches some calls as the platform's own failure of `fetch`. */
function inAppWords(error: unknown): Error {
  const { name = 'UnknownError', message = String(error) }: Partial<Error> = Object(error);
  return serviceError(name === 'TypeError' || message === NO_ANSWER ? 'NetworkError' : name, message);
}

function serviceError(name: string, message = name): Error {
  return Object.assign(new Error(name === 'NetworkError' ? NO_ANSWER : message), { name, code: name });
}
