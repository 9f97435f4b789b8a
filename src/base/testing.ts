import { runInThisContext } from 'node:vm';

import { buildSettings } from '#/platform/buildSettings';

import * as http from './api/http';

/** The test runner hands tests a copy of the process, whose zone is not the clock's. */
const clock: NodeJS.Process = runInThisContext('process');
const ownZone = clock.env.TZ;

/** Sets the zone of the clock; without one, the machine's own again. The next test file finds what this one leaves. */
export function setTimeZone(zone = ownZone): void {
  if (zone === undefined) delete clock.env.TZ;
  else clock.env.TZ = zone;
}

/** A success of the backend. */
export function answerOf<Data>(data: Data): http.HttpResponse<Data> {
  return { status: 200, statusText: 'OK', data };
}

/** Tells of each request as it is sent, repeated ones too: "get /users/profile". To be called once in a test file. */
export function watchRequests(tell: (name: string, body: unknown) => void): void {
  const { send } = http;
  const sendWatched: typeof send = (address, request) => {
    const path = address.replace(buildSettings.zorvixApiUrl, '').replace(/\?.*/, '');
    tell(`${request.method ?? 'get'} ${path}`, request.data);
    return send(address, request);
  };
  Object.assign(http, { send: sendWatched });
}
