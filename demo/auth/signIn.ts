/*
 * Adds the routes for signing in with an e-mailed code, renewing and ending sessions, and changing
 * a password. A code sign-in takes two calls: the first has the mailbox send a code, the second
 * checks it, creates and registers the person where needed, and starts an 'emailCode' session. The
 * refresh token from that answer later buys new access tokens for the same session.
 */
import type { Api } from '../api';
import type { Backend } from '../backend';
import { read, text } from '../input';
import { Refusal } from '../refusal';

const emailAddress = /^\S+@\S+\.\S+$/;

export function signInRoutes(api: Api, { accounts, sessions, mailbox }: Backend): void {
  api.open.post('/magic-auth/request-email', ({ body, origin }) => {
    const { email } = read(body, { email: text, codeChallenge: text });
    if (!emailAddress.test(email)) throw new Refusal(400, 'This is not an email address.');
    // An unknown address counts as 'email', so that newcomers get a code as well; their account is
    // created only once the code has proved right.
    const loginType = accounts.find(email)?.loginType ?? 'email';
    if (loginType !== 'email') {
      throw new Refusal(400, `This address signs in with ${loginType}.`, { code: 'magicAuth.accountType.invalid', loginType });
    }
    mailbox.sendCode('signIn', email.toLowerCase(), origin);
    return { data: {} };
  });

  api.open.post('/magic-auth/auth', ({ body }) => {
    // Lower-cased below as it was on sending, or the mailbox would not find the code.
    const { email, emailCode } = read(body, { email: text, emailCode: text });
    if (mailbox.checkCode('signIn', email.toLowerCase(), emailCode) !== 'right') {
      throw new Refusal(401, 'This code is wrong or has expired.', { code: 'magicAuth.emailCode.not.found' });
    }
    const account = accounts.find(email) ?? accounts.create(email, 'email');
    // Has to be read before `register`, which fills in the profile.
    const newRegistration = !account.profile;
    if (newRegistration) accounts.register(account, {});
    const session = sessions.start(account, 'emailCode');
    return { accessToken: sessions.accessToken(session), refreshToken: session.refreshToken, newRegistration };
  });

  api.open.post('/magic-auth/refresh', ({ body }) => {
    const session = sessions.findByRefreshToken(read(body, { refreshToken: text }).refreshToken, 'emailCode');
    if (!session) throw new Refusal(401, 'This session has ended.');
    return { accessToken: sessions.accessToken(session) };
  });

  api.open.post('/auth/logout', (_call, request) => {
    const refreshToken = String(request.headers['x-cog-refresh-token'] ?? '');
    // An access token that no longer holds finds nothing, so the refresh token serves as the
    // second way to a user pool session. With neither, the call still succeeds.
    const session = sessions.find(request.headers) ?? sessions.findByRefreshToken(refreshToken, 'userPool');
    if (session) sessions.end(session);
  });

  api.open.post('/users/forgotPassword', ({ body, origin }) => {
    const { userEmail } = read(body, { userEmail: text });
    const account = accounts.find(userEmail);
    if (!account) {
      throw new Refusal(404, 'There is no account with this address.', { code: 'password.reset.user.not.found' });
    }
    const { loginType, identity } = account;
    if (loginType !== 'email') {
      throw new Refusal(400, `This address signs in with ${loginType}.`, {
        code: 'password.reset.network.invalid.login.type',
        loginType,
      });
    }
    mailbox.sendCode('resetPassword', identity.email, origin);
  });

  api.post('/auth/update-password', ({ account, body }) => {
    accounts.setPassword(account, read(body, { password: text }).password);
  });
}
