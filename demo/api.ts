import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

import type { Account, Profile } from './auth/accounts';
import type { Backend } from './backend';
import { Refusal } from './refusal';

/** A request to the API. */
export interface Call {
  body: unknown;
  query: Record<string, string | undefined>;
  params: Record<string, string | undefined>;
  /** Where the one who asks finds this backend's pictures and pages. */
  origin: string;
}

export interface SignedInCall extends Call {
  account: Account;
  profile: Profile;
}

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
export type Api = ReturnType<typeof createApi>;

/**
 * The API's routes, added with `api.get(path, handler)` and its siblings. What a handler returns is the whole body of
 * the answer; nothing gives an empty body. They answer registered people only; those under `open` answer anyone.
 */
export function createApi(app: FastifyInstance, backend: Backend) {
  const add = (method: Method, url: string, answer: (request: FastifyRequest, reply: FastifyReply) => unknown) =>
    app.route({ method, url, handler: async (request, reply) => (await answer(request, reply)) ?? '' });

  const callOf = (request: FastifyRequest): Call => ({
    body: request.body,
    query: request.query as Call['query'],
    params: request.params as Call['params'],
    origin: backend.originOf(request),
  });

  const forRegistered = (method: Method) => (path: string, handler: (call: SignedInCall) => unknown) =>
    add(method, path, (request) => {
      const account = backend.sessions.accountOf(request.headers);
      if (!account.profile) throw new Refusal(403, 'This person has not been registered yet.');
      return handler({ ...callOf(request), account, profile: account.profile });
    });

  const forAnyone =
    (method: Method) => (path: string, handler: (call: Call, request: FastifyRequest, reply: FastifyReply) => unknown) =>
      add(method, path, (request, reply) => handler(callOf(request), request, reply));

  return {
    get: forRegistered('GET'),
    post: forRegistered('POST'),
    put: forRegistered('PUT'),
    patch: forRegistered('PATCH'),
    delete: forRegistered('DELETE'),
    open: { get: forAnyone('GET'), post: forAnyone('POST') },
  };
}
