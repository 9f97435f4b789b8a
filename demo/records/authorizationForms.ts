/*
 * Keeps forms in memory and takes them through signing. A form is added with its values, gets a
 * token when a signature is requested, and is shown on an open page to whoever brings that token.
 * The page reports to the app that contains it, and the status route records what the app passes
 * on. The request for medical records takes a shorter way: one call adds it and requests the
 * signature, and its status can be set by name instead of by number.
 */
import { randomBytes } from 'node:crypto';

import type { Api, SignedInCall } from '../api';
import type { Account } from '../auth/accounts';
import { idFrom, read, record, text } from '../input';
import { notFound, Refusal } from '../refusal';
import { html, pageText, pageType } from '../pages/html';
import { signRecordRequest } from './recordRequest';

interface Form {
  id: number;
  owner: Account;
  name: string;
  values: Record<string, unknown>;
  /** What the signing page has told the app, in this order. */
  statuses: string[];
  /**
   * Missing until a signature is requested. Until then no address opens the form’s signing page.
   */
  signature?: { token: string; signatureId: string };
}

/** The name under which the request for medical records is signed. */
const recordsForm = 'medicalRecordAuthorization';

/**
 * A form whose name isn’t listed here shows the name itself as its title.
 */
const titles: Record<string, string> = {
  [recordsForm]: 'HIPAA Patient Access Request',
  foundationMedicine: 'Request for a genomic report: Foundation Medicine',
  invitae: 'Request for a genetic report: Invitae',
  zudarav: 'Request for a genomic report: Zudarav',
  blankForm: 'A practice form',
};

/** Forms that people sign, from their first values to the signature. */
export function authorizationFormRoutes(api: Api): void {
  const forms: Form[] = [];

  function add(owner: Account, name: string, values: Record<string, unknown>): Form {
    // Numbers start at 1. They stay unique because forms are only ever added to the list; removing
    // one would let a number come up twice.
    const form = { id: forms.length + 1, owner, name, values, statuses: [] };
    forms.push(form);
    return form;
  }

  // Somebody else’s form gets the same answer as one that doesn’t exist. Owners are compared as
  // objects, so this relies on getting the same `Account` object for a person on each call.
  function ownForm({ account, params }: SignedInCall): Form {
    const id = idFrom(params.id);
    const form = forms.find((one) => one.id === id && one.owner === account);
    if (!form) throw notFound('form');
    return form;
  }

  function requestSignature(form: Form) {
    // `??=` keeps the first token. Asking again returns the same one, and a signing page that is
    // already open stays valid.
    form.signature ??= { token: randomBytes(24).toString('base64url'), signatureId: randomBytes(8).toString('hex') };
    return { data: form.signature };
  }

  api.post('/authorization-forms/:name', ({ account, params, body }) => {
    // The name from the path and the values from the body are checked together, before anything is
    // stored.
    const { name, values } = read({ name: params.name, values: body }, { name: text, values: record });
    return { data: { id: add(account, name, values).id } };
  });

  api.post('/authorization-forms/form/:id/signature-request', (call) => requestSignature(ownForm(call)));

  api.put('/authorization-forms/:id/status', (call) => {
    const { signatureStatus } = read(call.body, { signatureStatus: text });
    // `:id` is either a number or the name of the records form. `void` drops the new length that
    // `push` returns, so that it doesn’t become the answer.
    if (call.params.id !== recordsForm) return void ownForm(call).statuses.push(signatureStatus);
    // Each preparation adds another form of this name, so the latest one of this person is meant.
    const form = forms.findLast(({ owner, name }) => owner === call.account && name === recordsForm);
    form?.statuses.push(signatureStatus);
    if (signatureStatus === 'signature-success') signRecordRequest(call.account);
    return undefined;
  });

  /** The request for medical records is filled in and prepared in one step. */
  api.post('/hello-sign/signature', ({ account, body }) => {
    const { custom_fields } = read(body, { custom_fields: record, userUpdate: record });
    return requestSignature(add(account, recordsForm, custom_fields));
  });

  /** The page on which people sign. It opens in a web view, which sends no identity: the token has to do. */
  api.open.get('/hello-sign/signature', ({ query }, _request, reply) => {
    const { token, signatureId } = read(query, { token: text, signatureId: text });
    // Token and id must belong to the same form. One without a signature can’t match, because
    // `undefined` equals neither text.
    const form = forms.find(({ signature }) => signature?.token === token && signature.signatureId === signatureId);
    if (!form) throw new Refusal(404, 'This form can’t be signed anymore.');
    // Fastify sends a string as plain text unless a type has been set before.
    void reply.type(pageType);
    return signingPage(form);
  });
}

/**
 * The page calls no route itself. Its buttons post a word such as "signature-success" to the web
 * view, or to the parent window when there is none.
 */
function signingPage({ name, values }: Form): string {
  const title = titles[name] ?? name;
  // Leaves out empty values and fields whose names start with "ssn", end in "2" or "_internal", or
  // consist of "m", one digit and "_name". So `address2` and `m1_name` are dropped, while
  // `m1_nameaddress` stays.
  const filled = Object.entries(values).filter(([field, value]) => value && !/^ssn|2$|_internal$|^m\d_name$/.test(field));
  return pageText(
    title,
    html`<h1>${title}</h1>
        <p class="quiet">This is a sample page. Nothing you sign here leaves this computer.</p>
        <dl>
          ${filled.map(([field, value]) => html`<dt><small>${labelOf(field)}</small></dt><dd>${String(value)}</dd>`)}
        </dl>
        <form id="sign">
          <label>Type your name to sign <input name="signature" required autocomplete="off" data-testid="signature" /></label>
          <p>
            <button data-testid="sign">Sign</button>
            <button type="button" data-tell="signature-canceled" data-testid="cancel">Cancel</button>
          </p>
        </form>
        <details>
          <summary>To try out</summary>
          <button class="choice" data-tell="signature-error">Let it fail</button>
          <button class="choice" data-tell="signature-windowClose">Close the window</button>
        </details>
        <script>
          const tell = (text) => (window.ReactNativeWebView ?? parent).postMessage(text, '*');
          for (const button of document.querySelectorAll('[data-tell]')) {
            button.addEventListener('click', () => tell(button.dataset.tell));
          }
          document.getElementById('sign').addEventListener('submit', (event) => {
            event.preventDefault();
            tell('signature-success');
          });
        </script>`,
  );
}

/** "first_name" reads "First name", "m1_nameaddress" reads "Provider 1". */
function labelOf(field: string): string {
  const provider = /^m(\d)_/.exec(field)?.[1];
  if (provider) return `Provider ${provider}`;
  // `dateOfBirth` becomes "date Of Birth", then "date of birth", and reads "Date of birth" in the
  // end. Each capital starts a word, so an abbreviation would fall apart into letters.
  const words = field.replace(/([A-Z])/g, ' $1').replace(/_/g, ' ').trim().toLowerCase();
  return words.charAt(0).toUpperCase() + words.slice(1);
}
