import type { DemoBackend } from './server';

type Body = Record<string, unknown>;

/** Signs a person in with a mailed code and speaks to the API as they would. */
export async function signIn(backend: DemoBackend, email: string) {
  const { origin, mailbox } = backend;
  await send('POST', '/magic-auth/request-email', { email, codeChallenge: 'any' });
  const emailCode = mailbox.mails.find(({ to }) => to === email)?.code;
  const { accessToken } = (await send('POST', '/magic-auth/auth', { email, emailCode })).body;
  const headers = { 'x-zrv-access-token': String(accessToken) };

  async function send(method: string, path: string, body?: unknown, identity?: Record<string, string>) {
    const response = await fetch(`${origin}/api${path}`, {
      method,
      headers: { ...identity, ...(body === undefined ? {} : { 'content-type': 'application/json' }) },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const content = await response.text();
    const isJson = response.headers.get('content-type')?.includes('json');
    return { status: response.status, body: (isJson ? JSON.parse(content) : content) as Body };
  }

  return {
    send: (method: string, path: string, body?: unknown) => send(method, path, body, headers),
    get: async (path: string) => (await send('GET', path, undefined, headers)).body,
    post: async (path: string, body: unknown = {}) => (await send('POST', path, body, headers)).body,
    put: async (path: string, body: unknown = {}) => (await send('PUT', path, body, headers)).body,
    delete: async (path: string) => (await send('DELETE', path, undefined, headers)).body,
  };
}
