import type { FastifyReply } from 'fastify';

/** Markup that is safe to put into a page as it is. */
class Markup {
  constructor(readonly text: string) {}
}

type Value = string | number | Markup | readonly Markup[];

/** Builds markup; every value that is not markup itself is shown as plain text. */
export function html(parts: TemplateStringsArray, ...values: Value[]): Markup {
  return new Markup(parts.reduce((text, part, index) => text + asMarkup(values[index - 1] ?? '') + part));
}

function asMarkup(value: Value): string {
  if (value instanceof Markup) return value.text;
  if (typeof value === 'object') return value.map(({ text }) => text).join('');
  return String(value).replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
}

export function sendPage(reply: FastifyReply, title: string, body: Markup): FastifyReply {
  return reply.type(pageType).send(pageText(title, body));
}

export const pageType = 'text/html; charset=utf-8';

export function pageText(title: string, body: Markup): string {
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <link rel="stylesheet" href="/pages/style.css" />
      </head>
      <body>
        ${body}
      </body>
    </html>`.text;
}
