/*
 * Serves the mailbox at one address in two forms, from the same list of mails: a page for people,
 * JSON for programs.
 */
import type { FastifyInstance } from 'fastify';

import type { Backend } from '../backend';
import { html, sendPage } from './html';

/** Shows the mail that would have gone out, with its codes and links. */
export function mailboxPage(app: FastifyInstance, { mailbox }: Backend): void {
  app.get('/mailbox', (request, reply) => {
    // The header must name application/json; a browser that merely accepts anything gets the page.
    if (request.headers.accept?.includes('application/json')) return reply.send(mailbox.mails);
    const mails = mailbox.mails.map(
      ({ to, subject, text, code, link, sentAt }) => html`<article>
        <small>To ${to}, ${new Date(sentAt).toLocaleTimeString('en-US')}</small>
        <h2>${subject}</h2>
        <p class="code" data-testid="code">${code}</p>
        <p>${text}</p>
        ${link ? html`<p><a href="${link}" data-testid="link">Reset password</a></p>` : ''}
      </article>`,
    );
    // Makes the browser load the page again after five seconds, so new mail appears without a
    // script.
    return sendPage(
      reply.header('refresh', '5'),
      'Mailbox',
      html`<h1>Mailbox</h1>${mails.length ? mails : html`<p>Nothing has been sent yet. This page looks again by itself.</p>`}`,
    );
  });
}
