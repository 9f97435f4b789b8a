import * as fc from 'fast-check';
import type * as Fastify from 'fastify';

import { startDemoBackend, type DemoBackend } from './server';
import { signIn } from './testClient';

const mockRoutes: { method: string; url: string }[] = [];

/** Notes every route, so that none is left out here. */
jest.mock('fastify', () => {
  const actual = jest.requireActual<typeof Fastify>('fastify');
  const fastify = (options: Fastify.FastifyServerOptions): Fastify.FastifyInstance => {
    const app = actual.fastify(options);
    return app.addHook('onRoute', ({ method, url }: Fastify.RouteOptions) => {
      for (const one of [method].flat()) mockRoutes.push({ method: one, url });
    });
  };
  return { ...actual, fastify };
});

let backend: DemoBackend;

beforeAll(async () => {
  backend = await startDemoBackend({ quiet: true });
});
afterAll(() => backend.stop());

/** They end the session or the sample data that the others need. */
const endsSomething = /\/(auth\/logout|demo\/(reset|sessions|failures|switches))$/;

test('refuses malformed requests with a message and never fails', async () => {
  const person = await signIn(backend, 'patient@example.com');
  const routes = mockRoutes.filter(({ url, method }) => url.startsWith('/api/') && method !== 'HEAD' && !endsSomething.test(url));
  expect(routes.length).toBeGreaterThan(80);

  const field = fc.constantFrom(...'email type title content obj answer stepKey sectionKey questionKey disease part'.split(' '));
  const known = fc.constantFrom(
    ...'diagnosis stage 4 spread preferredName personalInfo SAVED news breast_cancer 1 1001'.split(' '),
  );
  const body = fc.oneof(fc.jsonValue(), fc.dictionary(field, fc.oneof(known, fc.jsonValue())));
  await fc.assert(
    fc.asyncProperty(
      fc.constantFrom(...routes),
      fc.oneof(known, fc.string({ minLength: 1 })),
      body,
      async ({ method, url }, text, json) => {
        const path = url.replace('/api', '').replace(/:\w+|\*/g, () => encodeURIComponent(text));
        const hasBody = !['GET', 'HEAD'].includes(method);
        const answer = await person.send(method, `${path}?page=${encodeURIComponent(text)}`, hasBody ? json : undefined);
        expect(answer.status).toBeLessThan(500);
        if (answer.status >= 400) expect(typeof answer.body.message).toBe('string');
      },
    ),
    { numRuns: 1000 },
  );
}, 60_000);

test('hears nobody without a session, save where the app has none yet', async () => {
  const open = mockRoutes.filter(({ url, method }) => method === 'GET' && url.startsWith('/api/') && !/:|demo/.test(url));
  const statuses = await Promise.all(
    open.map(async ({ url }) => [url.replace('/api', ''), (await fetch(backend.origin + url)).status] as const),
  );
  expect(statuses.filter(([, status]) => status !== 401).map(([path]) => path)).toEqual([
    '/app-guard/minimum-version',
    '/navigation/structure',
    '/tracking/pixel.gif',
    '/diseases/search',
    '/hello-sign/signature',
    '/smart-auth/patient/launch',
    '/smart-auth/patient/return',
    '/smart-auth/patient/auth',
  ]);
});

test('lets a path fail as often as it was told, and closes for maintenance', async () => {
  const person = await signIn(backend, 'patient@example.com');
  const statusOf = async (path: string) => (await person.send('GET', path)).status;
  backend.switches.fail({ path: '/home/*', status: 500, times: 2 });
  expect([await statusOf('/home/news'), await statusOf('/home/featured'), await statusOf('/home/news')]).toEqual([500, 500, 200]);

  backend.switches.maintenance = true;
  expect(await person.send('GET', '/users/profile')).toMatchObject({ status: 503, body: { code: 'maintenance.mode' } });
  backend.switches.maintenance = false;
});

test('keeps what only newer apps know of a note', async () => {
  const person = await signIn(backend, 'patient@example.com');
  const note = { type: 'SAVED', title: 'Thursday', content: 'Bring the list.' };
  const { id } = Object((await person.send('POST', '/note', { ...note, mood: 'calm' })).body.data);
  await person.send('PUT', `/note/${id}`, { ...note, id: 1, mood: 'glad' });
  const { data } = (await person.send('GET', '/note')).body;
  expect(data).toContainEqual(expect.objectContaining({ ...note, id, mood: 'glad' }));
});

test('answers pages of this machine only', async () => {
  const statusFor = async (origin: string) =>
    (await fetch(`${backend.origin}/api/app-guard/minimum-version`, { headers: { origin } })).status;
  expect(await statusFor('http://localhost:8081')).toBe(200);
  expect(await statusFor('https://example.com')).toBe(403);
  expect(await statusFor('https://localhost.example.com')).toBe(403);
  await expect(startDemoBackend({ host: '0.0.0.0' as 'localhost' })).rejects.toThrow('loopback only');
});
