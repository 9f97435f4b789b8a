import { isAppAction } from './actions';
import type { Api } from './api';
import type { Backend } from './backend';
import { openAnswer } from './community/communityCards';
import { anything, boolean, number, oneOf, optional, read, record, text } from './input';
import { allReminders, dueReminders } from './medications/reminders';
import { medicinesOf } from './medications/sampleMedicines';
import { Refusal } from './refusal';

/** The tester's switches: the page /demo uses them, and so do tests. What they say holds until they are reset. */
export function switchRoutes({ open }: Api, backend: Backend): void {
  const { switches, sessions, mailbox, accounts } = backend;
  const state = () => ({
    maintenance: switches.maintenance,
    outdatedVersion: switches.outdatedVersion,
    extraHomeCards: switches.extraHomeCards,
    flags: switches.flags,
    failures: switches.failures,
    devices: [...switches.devices.keys()],
  });

  open.get('/demo/switches', state);
  open.post('/demo/switches', ({ body }) => {
    const changes = { maintenance: optional(boolean), outdatedVersion: optional(boolean), extraHomeCards: optional(number) };
    Object.assign(switches, read(body, changes));
    return state();
  });

  open.get('/demo/flags', () => switches.flags);
  /** Flags by their key; null takes a flag back to the default that the app names. */
  open.post('/demo/flags', ({ body }) => {
    const flags = { ...switches.flags, ...(record(body) ? body : {}) };
    switches.flags = Object.fromEntries(Object.entries(flags).filter(isFlag));
    return switches.flags;
  });

  open.post('/demo/failures', ({ body }) => {
    switches.fail(
      read(body, {
        path: text,
        method: optional(text),
        status: optional(number),
        code: optional(text),
        message: optional(text),
        body: optional(anything),
        delayMilliseconds: optional(number),
        isCarriedOut: optional(boolean),
        times: optional(number),
      }),
    );
    return switches.failures;
  });

  open.get('/demo/pushes', ({ query }) => {
    const { deviceId, email } = read(query, { deviceId: text, email: optional(text) });
    const account = accounts.find(email ?? '');
    return switches.takePushes(deviceId, email, (since) =>
      account && !backend.isForTests ? dueReminders(medicinesOf(account), since, Date.now()) : [],
    );
  });
  open.post('/demo/pushes', ({ body }) => {
    const { action, deviceId } = read(body, { action: isAppAction, deviceId: optional(text) });
    switches.sendPush(action, { deviceId });
    return { sent: true };
  });

  /** All reminders of a person at once, whatever the time. */
  open.post('/demo/reminders', ({ body }) => {
    const { email } = read(body, { email: text });
    const account = accounts.find(email);
    if (!account) throw new Refusal(404, 'There is no account with this address.');
    const reminders = allReminders(medicinesOf(account));
    if (reminders.length === 0) throw new Refusal(404, 'This person has set no reminders.');
    reminders.forEach((action) => switches.sendPush(action, { email }));
    return { sent: reminders.length };
  });

  /** Tells a person of the newest answer to something that they have written in the community. */
  open.post('/demo/answers', ({ body }) => {
    const { email } = read(body, { email: text });
    const account = accounts.find(email);
    const latest = account && backend.community.latestAnswerTo(account);
    if (!latest) throw new Refusal(404, 'Nobody has answered this person yet.');
    switches.sendPush(openAnswer(latest), { email });
    return { sent: true };
  });

  /** "expire": the access tokens have to be renewed. "end": the refresh tokens are gone too. */
  open.post('/demo/sessions', ({ body }) => {
    if (read(body, { change: oneOf('expire', 'end') }).change === 'end') sessions.endAll();
    else sessions.expireAccessTokens();
    return { done: true };
  });

  /** What the user pool asks of a person at their next sign-in with a password. */
  open.post('/demo/password-demand', ({ body }) => {
    const { email, demand } = read(body, { email: text, demand: oneOf('none', 'newPassword', 'reset') });
    const account = accounts.find(email);
    if (!account) throw new Refusal(404, 'There is no account with this address.');
    account.passwordDemand = demand;
    return { email, demand };
  });

  open.get('/demo/mailbox', () => mailbox.mails);
  open.post('/demo/expire-codes', () => {
    mailbox.expireCodes();
    return { done: true };
  });

  open.post('/demo/reset', () => {
    backend.reset();
    return state();
  });
}

const isFlag = (entry: [string, unknown]): entry is [string, boolean | string] =>
  typeof entry[1] === 'boolean' || typeof entry[1] === 'string';
