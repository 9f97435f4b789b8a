/*
 * Runs a second web server that plays the sign-in page of a hospital. `signInAddress` starts it if
 * necessary, stores the visit under a random id and returns an address with that id, from which
 * the page later finds the hospital and the way back. The server and the visits last as long as
 * the object, and `stop` closes the server. The page also checks the headers of the request and
 * shows a warning in place of the sign-in if the app has sent its own along.
 */
import { randomUUID } from 'node:crypto';

import { fastify, type FastifyInstance } from 'fastify';

import { read, text } from '../input';
import { notFound } from '../refusal';
import { html, pageText, pageType } from '../pages/html';

interface Visit {
  hospital: string;
  /** Where the person goes afterwards, with a `code` or an `error`. */
  returnAddress: string;
}

/** Plays the patient portals of all hospitals, on an origin of its own. It starts when somebody first goes there. */
export class HospitalPortal {
  /**
   * Holds the promise and not the finished server, so that two calls at the same time wait for one
   * start instead of beginning two.
   */
  private started?: Promise<FastifyInstance>;
  private readonly visits = new Map<string, Visit>();

  /** Its sign-in page under the name by which the asker reaches this machine. */
  async signInAddress(hostname: string, localAddress: string | undefined, visit: Visit): Promise<string> {
    // `localAddress` counts only for the call that starts the server; later calls get the one that
    // is already running.
    const app = await (this.started ??= this.start(localAddress));
    const address = app.server.address();
    // Node gives a string for a pipe and `null` when the server isn’t listening. As `typeof null`
    // is "object" too, the `?.` is needed.
    const port = typeof address === 'object' ? address?.port : undefined;
    const id = randomUUID();
    this.visits.set(id, visit);
    return `http://${hostname}:${port}/sign-in?visit=${id}`;
  }

  async stop(): Promise<void> {
    // If nobody has been to the portal, there is nothing to close. A start that is still under way
    // is waited for first.
    await (await this.started)?.close();
  }

  private async start(host = '127.0.0.1'): Promise<FastifyInstance> {
    // Without this, `close` could wait for connections that a browser keeps open.
    const app = fastify({ forceCloseConnections: true });
    app.get('/sign-in', ({ query, headers }, reply) => {
      const visit = this.visits.get(read(query, { visit: text }).visit);
      if (!visit) throw notFound('visit');
      // Node puts header names in lower case, so the pattern needs no other spelling. The names
      // are collected without their values, and one such as `x-cog-id` is enough for the warning.
      const leaked = Object.keys(headers).filter((name) => /^x-(cog|zrv)-/.test(name));
      return reply.type(pageType).send(leaked.length ? leakPage(leaked) : signInPage(visit));
    });
    // Port 0 lets the system choose a free one, which is why `signInAddress` asks the running
    // server for its port.
    await app.listen({ port: 0, host });
    return app;
  }
}

const leakPage = (names: string[]) =>
  pageText('Stop', html`<h1>The app has told the portal who you are</h1><p>It must not send ${names.join(', ')} here.</p>`);

function signInPage({ hospital, returnAddress }: Visit): string {
  const back = (outcome: Record<string, string>) => `${returnAddress}&${new URLSearchParams(outcome)}`;
  return pageText(
    hospital,
    html`<style>
            body { font: 1rem/1.6 system-ui, sans-serif; margin: 1.5rem; }
            h1 { font-size: 1.6rem; line-height: 1.25; }
            a, input, button { display: block; width: 100%; box-sizing: border-box; margin: 0.75rem 0; padding: 0.75rem; font: inherit; }
            a { border: 1px solid #8a98a5; border-radius: 8px; color: inherit; text-decoration: none; }
          </style>
          <h1>${hospital}</h1>
          <p>This sample page stands in for the hospital’s patient portal.</p>
          <form id="code">
            <label>Enter the code from our text message <input required inputmode="numeric" pattern="[0-9]{6}" data-testid="code" /></label>
            <small>No text will come. Any six digits will work.</small>
            <button data-testid="continue">Continue</button>
          </form>
          <div id="choice" hidden>
            <p>Can Zorvane read your medical records?</p>
            <a href="${back({ code: 'granted' })}" data-testid="allow">Allow</a>
            <a href="${back({ error: 'access_denied' })}" data-testid="deny">Deny</a>
            <p><small>To try out</small></p>
            <a href="${back({ error: 'expired' })}">Let the session end</a>
            <a href="${back({ error: 'server_error' })}">Let it fail</a>
            <a href="${back({ error: 'strange' })}">Answer something unknown</a>
            <button onclick="(window.ReactNativeWebView ?? parent).postMessage(JSON.stringify({ eventType: 'authorization-success' }), '*')">
              Claim that it has worked
            </button>
          </div>
          <script>
            document.getElementById('code').addEventListener('submit', (event) => {
              event.preventDefault();
              event.target.hidden = true;
              document.getElementById('choice').hidden = false;
            });
          </script>`,
  );
}
