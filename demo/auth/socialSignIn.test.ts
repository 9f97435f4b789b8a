/*
 * Plays the app's part in a social sign-in against a running demo backend: it posts the choice of
 * an address, reads the code or error from the redirect, and trades the code for tokens. One
 * backend serves both tests, so the sessions they start add up.
 */
import { createHash } from 'node:crypto';

import { startDemoBackend, type DemoBackend } from '../server';

let backend: DemoBackend;

beforeAll(async () => {
  backend = await startDemoBackend({ quiet: true });
});
afterAll(() => backend.stop());

const verifier = 'a-text-that-only-the-app-knows';
/**
 * The challenge is the SHA-256 hash of `verifier`; the verifier itself is sent only when the code
 * is redeemed.
 */
const request = {
  identity_provider: 'Google',
  redirect_uri: 'zorvane://com.zorvane.app/auth',
  client_id: 'zorvane-app',
  state: 'any',
  code_challenge: createHash('sha256').update(verifier).digest('base64url'),
};

async function chooses(email: string, changes = {}) {
  const answer = await sendForm('/login', { ...request, ...changes, email });
  return new URL(answer.headers.get('location') ?? 'none:').searchParams;
}

function sendForm(path: string, fields: Record<string, string>) {
  return fetch(backend.origin + path, {
    method: 'POST',
    redirect: 'manual',
    body: new URLSearchParams(fields).toString(),
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
  });
}

const redeem = (code: string, code_verifier: string) =>
  sendForm('/oauth2/token', {
    grant_type: 'authorization_code',
    code,
    code_verifier,
    redirect_uri: request.redirect_uri,
    client_id: request.client_id,
  });

test('gives the app a code that only the app can turn into a session, once', async () => {
  const code = (await chooses('google@example.com')).get('code') ?? '';
  const answer = await redeem(code, verifier);
  const { access_token } = await answer.json();
  const profile = await fetch(`${backend.origin}/api/users/profile`, { headers: { 'x-cog-access-token': access_token } });
  expect(await profile.json()).toMatchObject({ data: { first_name: 'Ines', identityProvider: 'Google' } });

  expect((await redeem(code, verifier)).status).toBe(400);
  // Takes a fresh code, so that the wrong verifier alone can be the reason for the 400.
  expect((await redeem((await chooses('google@example.com')).get('code') ?? '', 'a guess')).status).toBe(400);
});

test('turns away an address of another method, and sends codes to the app only', async () => {
  expect((await chooses('patient@example.com')).get('error_description')).toContain('EmailAlreadyInUse');
  // The address is one that Google sign-in accepts, which leaves the foreign `redirect_uri` as the
  // cause.
  const answer = await sendForm('/login', { ...request, email: 'google@example.com', redirect_uri: 'https://example.com/' });
  expect(answer.status).toBe(400);
});
