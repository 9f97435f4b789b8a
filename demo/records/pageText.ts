import { html } from '../pages/html';

/** A page that tells the app around it what the person has done there. */
export function pageText(title: string, body: ReturnType<typeof html>): string {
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
