/*
 * Plays through the connection to a hospital's portal: the app gets the list, launches one
 * hospital, and the portal's sign-in leads back to the return route. A random `state` ties the way
 * back to the account that began. If no account was known at launch, the app is told to retry
 * through the auth route with a code. Outcomes reach the app as messages posted by a small page,
 * and success also signs the record request.
 */
import { randomBytes } from 'node:crypto';

import type { FastifyReply, FastifyRequest } from 'fastify';

import type { Api } from '../api';
import type { Account } from '../auth/accounts';
import type { Backend } from '../backend';
import { optional, read, text } from '../input';
import { html, pageText, pageType } from '../pages/html';
import { portalHospitals, thousandPortalHospitals } from './institutionsData';
import { signRecordRequest } from './recordRequest';

/**
 * Written as JSON into the page, where absent fields are left out; the app receives it as text and
 * has to parse it.
 */
interface Outcome {
  eventType: string;
  code?: string;
  errorMessage?: string;
}

/** Connects medical records through the patient portal of a hospital. Its pages open in a web view. */
export function portalConnectionRoutes(api: Api, { sessions, portal }: Backend): void {
  /** Connections that have been begun, by the code that their way back carries. */
  const begun = new Map<string, Account | undefined>();
  /** The frame of a browser sends no headers: there it must be whoever looked at the list of hospitals. */
  let lastToChoose: Account | undefined;

  api.get('/smart-auth/endpoints', ({ account }) => {
    lastToChoose = account;
    return account.identity.email === 'long@example.com' ? thousandPortalHospitals : portalHospitals;
  });

  api.open.get('/smart-auth/patient/launch', async ({ query, origin }, request, reply) => {
    const { iss } = read(query, { iss: text });
    // Searches both lists, whichever of them the account was shown. The `iss` has to match to the
    // last character, `#main` included, so the caller must encode it in the query, or it would be
    // cut at `&`.
    const hospital = [...portalHospitals, ...thousandPortalHospitals].find((one) => one.iss === iss);
    if (!hospital) return tell(reply, { eventType: 'authorization-error', errorMessage: 'No such hospital' });
    const state = randomBytes(16).toString('hex');
    // Without a session the state is stored with `undefined`, which still marks it as begun.
    begun.set(state, sessions.find(request.headers)?.account);
    const returnAddress = `${origin}/api/smart-auth/patient/return?state=${state}`;
    const { hostname, socket } = request;
    return redirect(reply, await portal.signInAddress(hostname, socket.localAddress, { hospital: hospital.name, returnAddress }));
  });

  api.open.get('/smart-auth/patient/return', ({ query }, _request, reply) => {
    const { state, error } = read(query, { state: text, error: optional(text) });
    // Asks `has` and not `get`, because a state begun without an account is known too and must get
    // as far as the retry below. An unknown state counts as expired, whatever error comes with it.
    if (!begun.has(state) || error === 'expired') return tell(reply, { eventType: 'authorization-expired' });
    if (error === 'access_denied') return tell(reply, { eventType: 'authorization-denied' });
    if (error === 'server_error') return tell(reply, { eventType: 'authorization-error', errorMessage: 'The hospital failed' });
    if (error) return tell(reply, { eventType: `authorization-${error}` });
    const account = begun.get(state);
    // The ending `+/=` has to be encoded by the app when it sends the code back: a bare plus in a
    // query is read as a space, and the code would no longer be recognized.
    return account ? connect(reply, account) : tell(reply, { eventType: 'retry-no-user-id', code: `${state}+/=` });
  });

  api.open.get('/smart-auth/patient/auth', ({ query }, request, reply) => {
    const { code } = read(query, { code: text });
    const account = whoAsks(request);
    // Takes the ending off to get back the 32 hex digits of the state. `delete` tells whether it
    // was there, so a code works once, and it is used up even if no account is found.
    const isKnown = begun.delete(code.replace(/\+\/=$/, ''));
    return isKnown && account ? connect(reply, account) : tell(reply, { eventType: 'authorization-expired' });
  });

  // A session in the headers goes first; the last account to open the list is only the fallback.
  const whoAsks = ({ headers }: FastifyRequest) => sessions.find(headers)?.account ?? lastToChoose;
}

/**
 * Signs before the page is written, so the status is no longer `none` when the app hears of the
 * success and asks for it.
 */
function connect(reply: FastifyReply, account: Account): string {
  signRecordRequest(account);
  return tell(reply, { eventType: 'authorization-success' });
}

/**
 * The browser follows the header; the empty string is just the body of the answer.
 */
function redirect(reply: FastifyReply, address: string): string {
  void reply.code(302).header('location', address);
  return '';
}

/**
 * Inside the app the message goes to the web view's bridge, in a browser to the frame around the
 * page.
 */
function tell(reply: FastifyReply, outcome: Outcome): string {
  void reply.type(pageType);
  return pageText(
    'Medical records',
    html`<p id="outcome" data-outcome="${JSON.stringify(outcome)}">One moment, please.</p>
        <script>
          (window.ReactNativeWebView ?? parent).postMessage(document.getElementById('outcome').dataset.outcome, '*');
        </script>`,
  );
}
