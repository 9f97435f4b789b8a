import assert from 'node:assert/strict';

import type { Journey } from './journey';

/** Their addresses carry a code by design, which must be read nowhere else. */
const pagesWithCode = ['/signed-in', '/reset-password', '/api/hello-sign/signature'];

/**
 * Follows all that the app says and asks for from now on. The function it gives fails when one of these secrets, or a
 * token that the app was handed meanwhile, can be read on the page, in the console, an address, an event, a report or a
 * store. Call it before a reload too: the page, events and reports are taken as they stand.
 */
export function watchForSecrets({ page }: Journey): (...typed: string[]) => Promise<void> {
  const said: string[] = [];
  const tokens = new Set<string>();
  page.on('console', (message) => said.push(message.text()));
  page.on('request', (request) => {
    const { pathname, searchParams, href } = new URL(request.url());
    const code = pagesWithCode.includes(pathname) && (searchParams.get('code') ?? searchParams.get('token'));
    if (code) tokens.add(code);
    else said.push(href);
  });
  page.on('response', async (response) => {
    const body = await response.text().catch(() => '');
    for (const [, token = ''] of body.matchAll(/"\w*token"\s*:\s*"([^"]{20,})"/gi)) tokens.add(token);
  });

  return async (...typed) => {
    const kept = await page.evaluate(() => {
      const readable = Object.entries({ ...localStorage, ...sessionStorage }).filter(
        ([name, text]) => !String(text).startsWith('sealed:') && !name.startsWith('secrets/'),
      );
      return JSON.stringify([readable, Reflect.get(window, 'zorvaneEvents'), document.body.innerText]);
    });
    const words = new Set([...said, kept].join(' ').split(/[^\w.-]+/));
    assert.ok(words.has('mount'), 'The search reaches the trail of error reports.');
    assert.ok(tokens.size > 0, 'The app was handed no token.');
    assert.deepEqual([...tokens, ...typed].filter((secret) => words.has(secret)), []);
  };
}
