import type { FastifyError, FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

import type { Backend } from './backend';
import { Refusal } from './refusal';
import { maintenanceRefusal, type Failure } from './switches';

/** This machine, under the name that an emulator has for it too. */
const loopbackAddress = /^(localhost|127(\.\d+){3}|\[::1\]|10\.0\.2\.2)(:\d+)?$/;

/** What holds for every request, whatever its route. */
export function prepareRequests(app: FastifyInstance, backend: Backend, announce: (line: string) => void): void {
  readMoreContentTypes(app);
  app.addHook('onRequest', hearThisMachineOnly);
  app.addHook('onRequest', (request, reply) => meetSwitches(backend, request, reply));
  app.addHook('onSend', loseAnswer);

  app.setErrorHandler((error: FastifyError | Refusal, _request, reply) => {
    if (error instanceof Refusal) return reply.code(error.status).send({ message: error.message, ...error.details });
    const { statusCode = 500, message, stack } = error;
    if (statusCode >= 500) announce(`Demo backend failed: ${stack}`);
    return reply.code(statusCode).send({ message });
  });
}

/** The user pool has a content type of its own, and forms are sent by the sign-in pages and with files. */
function readMoreContentTypes(app: FastifyInstance): void {
  app.addContentTypeParser('application/x-amz-json-1.1', { parseAs: 'string' }, app.getDefaultJsonParser('error', 'error'));
  app.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_request, body, done) =>
    done(null, Object.fromEntries(new URLSearchParams(body.toString()))),
  );
  app.addContentTypeParser('multipart/form-data', { parseAs: 'buffer' }, async (request: FastifyRequest, body: Buffer) => {
    const headers = { 'content-type': request.headers['content-type'] ?? '' };
    const fields: Iterable<[string, unknown]> = Object(await new Response(Uint8Array.from(body).buffer, { headers }).formData());
    const values: Record<string, unknown> = {};
    // A field that comes more than once is a list.
    for (const [name, value] of fields) values[name] = name in values ? [values[name], value].flat() : value;
    return values;
  });
}

/** Pages of another address on this machine (a development server) may ask; those of any other site may not. */
async function hearThisMachineOnly(request: FastifyRequest, reply: FastifyReply): Promise<void> {
  const { origin, 'access-control-request-headers': wantedHeaders = '*' } = request.headers;
  const asker = origin?.replace(/^https?:\/\//, '') ?? request.host;
  if (![asker, request.host].every((address) => loopbackAddress.test(address))) {
    throw new Refusal(403, 'This backend answers its own machine only.');
  }
  if (!origin) return;
  reply.headers({ 'access-control-allow-origin': origin, vary: 'Origin' });
  if (request.method !== 'OPTIONS') return;
  const allowance = {
    'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
    'access-control-allow-headers': wantedHeaders,
    'access-control-max-age': 600,
  };
  await reply.headers(allowance).code(204).send();
}

const lostAnswers = new WeakMap<FastifyRequest, Failure>();

/** Lets a request fail or wait as the tester wants it. */
async function meetSwitches({ switches }: Backend, request: FastifyRequest, reply: FastifyReply): Promise<void> {
  const [path = ''] = request.url.split('?');
  const isForApp = /^\/(api|user-pool|maps|geolocation)\b/.test(path) && !path.startsWith('/api/demo');
  if (!isForApp || request.method === 'OPTIONS') return;

  const failure = switches.takeFailure(request.method, path.replace(/^\/api/, ''));
  const { status, code, message, body, delayMilliseconds } = failure ?? {};
  if (delayMilliseconds) await new Promise((resolve) => setTimeout(resolve, delayMilliseconds));
  if (failure?.isCarriedOut) {
    lostAnswers.set(request, failure);
    return;
  }
  if (status === 0) {
    reply.hijack();
    request.raw.destroy();
    return;
  }
  if (body !== undefined) {
    await reply.code(status ?? 200).send(body);
    return;
  }
  if (status) throw new Refusal(status, message ?? 'This answer was made to fail.', { code });
  if (switches.maintenance && path.startsWith('/api')) throw maintenanceRefusal();
}

/** What a gateway says that has lost the server; without a status the connection breaks off. */
async function loseAnswer(request: FastifyRequest, reply: FastifyReply, payload: unknown): Promise<unknown> {
  const failure = lostAnswers.get(request);
  if (!failure) return payload;
  if (!failure.status) request.raw.destroy();
  reply.code(failure.status || 502).type('text/plain');
  return 'This answer was lost.';
}
