/*
 * Builds the page from which a tester steers the demo backend while the app runs in a frame beside
 * it. Most sections are built once, when the module loads; only the list of requests is made anew
 * for each visit, from the accounts as they are then. The markup holds no logic: controlsScript.js
 * finds the controls by their data attributes and ids, sends what they say to /api/demo/, and
 * fills in the current state. Attribute, field and path names are therefore an agreement between
 * this markup, the script and the server.
 */
import type { FastifyInstance } from 'fastify';

import { BOOLEAN_FLAGS } from '../../src/base/flags/flagKeys';
import type { Account } from '../auth/accounts';
import { sampleUsers } from '../auth/accountsData';
import type { Backend } from '../backend';
import { html, sendPage } from './html';

/**
 * Indented by two spaces because it is shown in a text area for editing; the script parses it
 * again before sending.
 */
const samplePush = JSON.stringify(
  { type: 'navigate', payload: { routeName: 'StaticContent', params: { target: 'a-short-walk' } } },
  null,
  2,
);

/** The tester's page: the app in a frame, beside it everything that can be made to happen to it. */
export function controlsPage(app: FastifyInstance, { accounts }: Backend): void {
  // The sections are constants declared further down. That works because the handler reads them
  // when a request arrives, after the whole module has run; using them while it loads would throw.
  app.get('/demo', (_request, reply) =>
    sendPage(
      reply,
      'Demo backend',
      html`<style>
            body { max-width: 72rem; }
          </style>
          <h1>Demo backend</h1>
          <p>For trying and testing on this machine only. See also the <a href="/mailbox">mailbox</a>.</p>
          <div class="columns">
            <iframe class="phone" src="/" title="The app"></iframe>
            <div>
              <p id="outcome" role="status" class="quiet">Changes take effect at once, flags and pushes within three seconds.</p>
              ${[accountsPart, statesPart, failuresPart, pushPart, flagsPart, requestsPart(accounts.all()), eventsPart]}
            </div>
          </div>
          <script src="/pages/controlsScript.js"></script>`,
    ),
  );
}

/**
 * Accounts without a password show an empty place instead of the word null.
 */
const accountsPart = html`<section>
  <h2>Sample accounts</h2>
  ${sampleUsers.map(
    ({ email, password, description }) =>
      html`<p><strong>${email}</strong> ${password ?? ''}<br /><small>${description}</small></p>`,
  )}
</section>`;

/**
 * Each data-switch names a field of the service's state, sent as soon as the box changes. Each
 * data-post names the path to send to, with the form's fields or the button's data-body as
 * content: the first form sends {"extraHomeCards":300} to switches. A button without data-body
 * sends an empty object.
 */
const statesPart = html`<section>
  <h2>State of the service</h2>
  <label><input type="checkbox" data-switch="maintenance" /> Closed for maintenance</label>
  <label><input type="checkbox" data-switch="outdatedVersion" /> This version of the app is too old</label>
  <form data-post="switches">
    <label>More cards on Home <input name="extraHomeCards" type="number" value="300" /></label>
    <button>Add</button>
  </form>
  <p>
    <button data-post="sessions" data-body='{"change":"expire"}'>Expire access tokens</button>
    <button data-post="sessions" data-body='{"change":"end"}'>End all sessions</button>
    <button data-post="expire-codes">Expire mailed codes</button>
    <button data-post="reset">Start over</button>
  </p>
  <form data-post="medical-records">
    <label>Medical records that are there now for <input name="email" value="caregiver@example.com" /></label>
    <button>Set</button>
  </form>
  <form data-post="password-demand">
    <label>At the next sign-in of <input name="email" value="patient@example.com" /></label>
    <label>
      ask for
      <select name="demand">
        <option value="newPassword">a new password</option>
        <option value="reset">a password reset</option>
        <option value="none">nothing special</option>
      </select>
    </label>
    <button>Set</button>
  </form>
</section>`;

/**
 * Left as it is, the form sends the path /home/featured, status 500 and times 1. An emptied field
 * is not sent at all, which is how "only wait" differs from status 0, a number that does go out.
 */
const failuresPart = html`<section>
  <h2>Make a path fail or wait</h2>
  <form data-post="failures">
    <label>Path <input name="path" required value="/home/featured" placeholder="/home/* for all that begin so" /></label>
    <label>Status <input name="status" type="number" value="500" placeholder="0 breaks the connection off, nothing only waits" /></label>
    <label>Code <input name="code" placeholder="such as maintenance.mode" /></label>
    <label>Wait, in milliseconds <input name="delayMilliseconds" type="number" /></label>
    <label>How many times <input name="times" type="number" value="1" /></label>
    <button>Add</button>
  </form>
  <div id="failures" class="log"></div>
</section>`;

/**
 * The first option has an empty value, so deviceId is left out of the request when every device is
 * meant. The script adds the known devices to the list. The data-json mark makes it send the
 * action as an object rather than as text.
 */
const pushPart = html`<section>
  <h2>Send a push</h2>
  <form data-post="pushes">
    <label>To <select name="deviceId" id="devices"><option value="">every device</option></select></label>
    <label>Action <textarea name="action" rows="7" data-json>${samplePush}</textarea></label>
    <button>Send</button>
  </form>
  <form data-post="reminders">
    <label>Remind of their medicines, whatever the time: <input name="email" value="patient@example.com" /></label>
    <button>Remind</button>
  </form>
  <form data-post="answers">
    <label>Tell of the newest answer in the community: <input name="email" value="patient@example.com" /></label>
    <button>Tell</button>
  </form>
</section>`;

/**
 * Three choices are needed because a flag can be forced on, forced off or left alone; the script
 * sends the empty choice as null.
 */
const flagsPart = html`<section>
  <h2>Feature flags</h2>
  ${BOOLEAN_FLAGS.map(
    (flag) => html`<label>
      ${flag}
      <select data-flag="${flag}">
        <option value="">as the app has it</option>
        <option value="true">on</option>
        <option value="false">off</option>
      </select>
    </label>`,
  )}
</section>`;

/** Events that only people can answer. */
function requestsPart(accounts: Account[]) {
  // Flattening drops events that return an empty list and keeps the others as single entries,
  // grouped by account and in the order they were reported.
  const requests = accounts.flatMap(({ identity, events }) =>
    events.flatMap(({ eventName, eventData }) => {
      // Checked before the message, so a deletion request shows this sentence even if its data
      // carries a message too. Other events count only if their message is text.
      if (eventName === 'deleteAccount') return { from: identity.email, text: 'Asks us to delete the account.' };
      return typeof eventData.message === 'string' ? { from: identity.email, text: eventData.message } : [];
    }),
  );
  // Addresses and messages are passed as plain strings, so html escapes any markup that people
  // have typed.
  return html`<section>
    <h2>Messages and deletion requests</h2>
    ${requests.length > 0
      ? requests.map(({ from, text }) => html`<p><strong>${from}</strong><br />${text}</p>`)
      : html`<p class="quiet">None yet. Load this page again to see new ones.</p>`}
  </section>`;
}

/**
 * The options have no value of their own, so their text is the value, and the script uses it as
 * the key into the app's kept events. A renamed option would find nothing and show "Nothing yet."
 */
const eventsPart = html`<section>
  <h2>What the app has logged</h2>
  <label>Show <select id="eventKind"><option>events</option><option>breadcrumbs</option><option>errors</option><option>marketingEvents</option><option>messagingEvents</option></select></label>
  <div id="events" class="log" data-testid="events"></div>
</section>`;
