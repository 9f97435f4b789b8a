/*
 * Drives the real Amplify client against a demo backend started in the same process, so sign-in,
 * renewal, sign-up and password reset are checked together with the wording that the client
 * understands. One backend serves all the tests, and what a test changes there stays for those
 * after it. Amplify keeps its sign-in state in its own module, which is why it is configured once
 * and signed out after each test. The helpers at the end sign people up and ask the app's own API
 * who a token belongs to.
 */
import { Amplify } from 'aws-amplify';
import { cognitoUserPoolsTokenProvider } from 'aws-amplify/auth/cognito';
import * as auth from 'aws-amplify/auth';

import { startDemoBackend, type DemoBackend } from '../server';

const person = { username: 'patient@example.com', password: 'Sample123' };
let backend: DemoBackend;

// The backend has to be up before Amplify is configured, because its origin becomes part of the
// user pool's endpoint.
beforeAll(async () => {
  backend = await startDemoBackend({ quiet: true });
  Amplify.configure({
    Auth: {
      Cognito: {
        userPoolId: 'local_ZorvaneDemo',
        userPoolClientId: 'zorvane-app',
        userPoolEndpoint: `${backend.origin}/user-pool`,
      },
    },
  });
  // The tokens live in a plain map for the length of this run. A key that is missing is answered
  // with null, not undefined.
  const items = new Map<string, string>();
  cognitoUserPoolsTokenProvider.setKeyValueStorage({
    setItem: async (key, value) => void items.set(key, value),
    getItem: async (key) => items.get(key) ?? null,
    removeItem: async (key) => void items.delete(key),
    clear: async () => items.clear(),
  });
});

// Amplify refuses a sign-in while somebody is still signed in, so a test that left its session
// open would break the next one.
afterEach(() => auth.signOut());
afterAll(() => backend.stop());

// The first flow goes through the challenge and its proof, the second sends the password itself;
// both must end in the same session. The forced refresh adds a trip with the refresh token before
// the profile is read.
test.each(['USER_SRP_AUTH', 'USER_PASSWORD_AUTH'] as const)('signs in with %s and renews the session', async (authFlowType) => {
  expect(await auth.signIn({ ...person, options: { authFlowType } })).toMatchObject({ isSignedIn: true });
  const session = await auth.fetchAuthSession({ forceRefresh: true });
  expect(await profile(session.tokens?.accessToken.toString())).toMatchObject({ data: { first_name: 'Grace' } });
  expect(await auth.fetchUserAttributes()).toMatchObject({ given_name: 'Grace', birthdate: '04/12/1968' });
});

test('gives an expired access token back with 401 and takes the renewed one', async () => {
  await auth.signIn(person);
  const before = (await auth.fetchAuthSession()).tokens?.accessToken.toString();
  // The old token was kept as a string, so it can still be presented after it has expired and
  // Amplify has fetched another.
  backend.sessions.expireAccessTokens();
  expect(await profile(before)).toEqual({ message: 'Please sign in.' });
  const after = (await auth.fetchAuthSession({ forceRefresh: true })).tokens?.accessToken.toString();
  expect(await profile(after)).toMatchObject({ data: { email: person.username } });

  // Ending the sessions makes even the token that was just renewed useless.
  backend.sessions.endAll();
  await expect(auth.fetchUserAttributes()).rejects.toMatchObject({ name: 'NotAuthorizedException' });
});

// The attempts are functions because the table is built before the backend has started; each
// request is sent only inside its test.
test.each([
  ['a wrong password', () => auth.signIn({ ...person, password: 'Sample124' }), 'NotAuthorizedException'],
  ['an unknown address', () => auth.signIn({ ...person, username: 'nobody@example.com' }), 'UserNotFoundException'],
  ['an address that signs in with Google', () => signUp('google@example.com'), 'UserLambdaValidationException'],
  ['an address that is taken', () => signUp(person.username), 'UsernameExistsException'],
  ['a weak password', () => signUp('weak@example.com', 'password'), 'InvalidPasswordException'],
])('refuses %s', async (_what, attempt, name) => {
  await expect(attempt()).rejects.toMatchObject({ name });
});

test('signs a new person up, who is unknown to the backend until they register there', async () => {
  expect(await signUp('robin@example.com')).toMatchObject({ isSignUpComplete: true });
  // The capital letter is deliberate: the address was signed up in lower case and must lead to the
  // same account.
  await auth.signIn({ username: 'Robin@example.com', password: 'Sample123' });
  const accessToken = (await auth.fetchAuthSession()).tokens?.accessToken.toString() ?? '';
  expect(await profile(accessToken)).toEqual({ message: 'This person has not been registered yet.' });
  const answer = await fetch(`${backend.origin}/api/users/register`, {
    method: 'POST',
    headers: { 'x-cog-access-token': accessToken, 'content-type': 'application/json' },
    body: JSON.stringify({ accepted_terms: true, social_login: false, userRole: 'caregiver', disease: 'melanoma' }),
  });
  // The first name comes from the sign-up's given_name, as the registration does not send one.
  expect(await answer.json()).toMatchObject({ user: { first_name: 'Robin', userRole: 'caregiver', cohorts: [] } });
});

test('sets a new password with the mailed code, once', async () => {
  const username = 'new@example.com';
  const reset = (confirmationCode: string) =>
    auth.confirmResetPassword({ username, confirmationCode, newPassword: 'Changed123' });
  // Nobody has asked for a code yet, and that is answered like an expired one.
  await expect(reset('123456')).rejects.toMatchObject({ name: 'ExpiredCodeException' });
  await auth.resetPassword({ username });
  // A wrong code does not use up the mailed one, which still works two lines further on.
  await expect(reset('wrong')).rejects.toMatchObject({ name: 'CodeMismatchException' });
  const code = backend.mailbox.mails[0]?.code ?? '';
  await reset(code);
  expect(await auth.signIn({ username, password: 'Changed123' })).toMatchObject({ isSignedIn: true });
  await expect(reset(code)).rejects.toMatchObject({ name: 'ExpiredCodeException' });
});

function signUp(username: string, password = 'Sample123') {
  return auth.signUp({
    username,
    password,
    options: { userAttributes: { email: username, given_name: 'Robin', birthdate: '01/02/1980' } },
  });
}

/**
 * Gives the body whatever the status is, so refusals can be compared like any other answer.
 */
async function profile(accessToken = ''): Promise<unknown> {
  const answer = await fetch(`${backend.origin}/api/users/profile`, { headers: { 'x-cog-access-token': accessToken } });
  return answer.json();
}
