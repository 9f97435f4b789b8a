/**
 * Stands in for the hosted page on which people sign in with Google, Apple or Facebook: the authorization-code flow with
 * its redirect and its proof that whoever redeems the code also began the flow.
 */
import { createHash, randomBytes } from 'node:crypto';

import type { FastifyInstance } from 'fastify';

import type { Account, LoginType } from '../auth/accounts';
import type { Backend } from '../backend';
import { oneOf, optional, read, text } from '../input';
import { Refusal } from '../refusal';
import { html, sendPage } from './html';

/**
 * What the token route has to know about a code that was handed out: whose it is, and the address
 * and challenge that the redeemer must match.
 */
interface PendingCode {
  account: Account;
  redirectUri: string;
  challenge?: string;
}

/**
 * The keys must stay the same as the choices for `identity_provider` below. The lookups are cast
 * to `LoginType`, so the compiler wouldn’t report a missing key, and the login type would be
 * `undefined`.
 */
const providers: Record<string, LoginType> = { Google: 'Google', SignInWithApple: 'Apple ID', Facebook: 'Facebook' };

/** Codes go back to the app on a phone or to a page of this machine, nowhere else. */
const redirectPattern = /^(zorvane:\/\/|https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?\/)/;

/**
 * The same fields are read at each step up to the code: first from the query of both pages, then
 * from the posted form.
 */
const requestFields = {
  identity_provider: oneOf('Google', 'SignInWithApple', 'Facebook'),
  redirect_uri: text,
  client_id: text,
  state: text,
  code_challenge: optional(text),
};

/**
 * Pending codes live in this closure, so they are gone when the server restarts, and a sign-in
 * that was under way has to begin again.
 */
export function socialSignInRoutes(app: FastifyInstance, { accounts, sessions }: Backend): void {
  const codes = new Map<string, PendingCode>();

  app.get('/oauth2/authorize', ({ query }, reply) => {
    // Reading the request here already means that a wrong one is refused before the sign-in page
    // opens.
    const request = readRequest(query);
    return reply.redirect(`/login?${new URLSearchParams(request as Record<string, string>)}`);
  });

  app.get('/login', ({ query }, reply) => {
    const request = readRequest(query);
    const loginType = providers[request.identity_provider] as LoginType;
    // Only accounts of this provider are offered, because the posted form turns away an address
    // that belongs to another login type.
    const people = accounts.all().filter((account) => account.loginType === loginType);
    // The server keeps nothing between showing the page and receiving the form, so the whole
    // request travels along in both forms. A missing challenge becomes an empty value instead of
    // the word "undefined".
    const hidden = Object.entries(request).map(
      ([name, value]) => html`<input type="hidden" name="${name}" value="${value ?? ''}" />`,
    );
    return sendPage(
      reply,
      `Sign in with ${loginType}`,
      html`<h1>Sign in with ${loginType}</h1>
          <p class="quiet">This sample page stands in for ${loginType}. You don’t need a password.</p>
          <form method="post" action="/login">
            ${hidden}
            ${people.map(({ identity }) => html`<button class="choice" name="email" value="${identity.email}">${identity.email}</button>`)}
          </form>
          <form method="post" action="/login">
            ${hidden}
            <section>
              <h2>Someone else</h2>
              <label>Email <input name="email" type="email" required value="someone@example.com" /></label>
              <label>First name <input name="given_name" value="Robin" /></label>
              <label>Last name <input name="family_name" value="Hale" /></label>
              <button data-testid="continue">Continue</button>
            </section>
          </form>
          <p><a href="${backTo(request, { error: 'access_denied', error_description: 'User cancelled' })}">Cancel</a></p>`,
    );
  });

  app.post('/login', ({ body }, reply) => {
    const request = readRequest(body);
    const { email, ...names } = read(body, { email: text, given_name: optional(text), family_name: optional(text) });
    const loginType = providers[request.identity_provider] as LoginType;
    // The names matter only for a new account. For an address that is already known they are
    // ignored, and the account stays as it is.
    const account = accounts.find(email) ?? accounts.create(email, loginType, names);
    // Somebody who has an account through Facebook and now comes through Google goes back to the
    // app with an error and gets no code.
    if (account.loginType !== loginType) {
      const error_description = 'PreSignUp failed with error EmailAlreadyInUse. ';
      return reply.redirect(backTo(request, { error: 'invalid_request', error_description }));
    }
    // 24 random bytes make 32 characters of base64url, which need no escaping in an address.
    const code = randomBytes(24).toString('base64url');
    codes.set(code, { account, redirectUri: request.redirect_uri, challenge: request.code_challenge });
    return reply.redirect(backTo(request, { code }));
  });

  /** Where the browser build lets the sign-in end. Its address stays, so that without an outcome it shows the app. */
  app.get<{ Querystring: { state?: string } }>('/signed-in', ({ query }, reply) => {
    // `backTo` adds `state` to successes and errors alike, so its presence shows that a sign-in
    // has ended here, whatever the outcome.
    if (query.state) return reply.type('text/html').send('<title>Signed in</title>');
    reply.callNotFound();
    return reply;
  });

  app.post('/oauth2/token', ({ body }) => {
    const { code, redirect_uri, client_id, code_verifier } = read(body, {
      grant_type: oneOf('authorization_code'),
      code: text,
      redirect_uri: text,
      client_id: text,
      code_verifier: optional(text),
    });
    const pending = codes.get(code);
    // The code is removed before it is checked. A failed attempt uses it up as well, and a second
    // one finds nothing.
    codes.delete(code);
    // An unknown code, another redirect address and a missing proof all get the same answer. The
    // address must equal the one from the start character by character.
    if (!pending || pending.redirectUri !== redirect_uri || !provesStart(pending, code_verifier)) {
      throw new Refusal(400, 'The code is wrong or has been used.', { error: 'invalid_grant' });
    }
    const session = sessions.start(pending.account, 'userPool');
    return {
      access_token: sessions.accessToken(session, client_id),
      id_token: sessions.idToken(session, client_id),
      refresh_token: session.refreshToken,
      token_type: 'Bearer',
      expires_in: 3600,
    };
  });

  app.get('/logout', ({ query }, reply) => {
    const { logout_uri } = read(query, { logout_uri: text });
    mustBeKnown(logout_uri);
    return reply.redirect(logout_uri);
  });
}

/**
 * Every step goes through here, so no page is shown and no redirect is made for an address that
 * `mustBeKnown` refuses.
 */
function readRequest(source: unknown) {
  const request = read(source, requestFields);
  mustBeKnown(request.redirect_uri);
  return request;
}

function mustBeKnown(address: string): void {
  if (!redirectPattern.test(address)) throw new Refusal(400, 'This address is not one of the app’s.');
}

/**
 * A flow that began without a challenge has nothing to prove. Otherwise the SHA-256 hash of the
 * verifier, in base64url, must equal the challenge. The default is there because `update` throws
 * on `undefined`.
 */
function provesStart({ challenge }: PendingCode, verifier = ''): boolean {
  return !challenge || createHash('sha256').update(verifier).digest('base64url') === challenge;
}

function backTo({ redirect_uri, state }: { redirect_uri: string; state: string }, result: Record<string, string>): string {
  return `${redirect_uri}${redirect_uri.includes('?') ? '&' : '?'}${new URLSearchParams({ ...result, state })}`;
}
