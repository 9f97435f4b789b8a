import { fetch } from 'expo/fetch';

import { withinLimit } from '../withinLimit';

interface Request {
  uri: string;
  headers: Record<string, string>;
}

const MOST_REDIRECTS = 5;
const TIMEOUT_MS = 10_000;

/**
 * What a web view has to show for an address that wants headers. The view itself would send them on to wherever it is
 * redirected: here they go to one origin, and the view gets the answer, or the address outside that it leads to.
 */
export async function openWithHeaders({ uri, ...request }: Request, signal: AbortSignal) {
  const { origin } = new URL(uri);
  // Made for one person, the page must not lie on the phone for others.
  const headers = { ...request.headers, 'cache-control': 'no-store' };
  let address = uri;
  for (let redirects = 0; redirects <= MOST_REDIRECTS; redirects += 1) {
    const answer = await withinLimit(TIMEOUT_MS, fetch(address, { headers, signal, redirect: 'manual' }));
    const next = answer.headers.get('location');
    if (answer.status >= 400) throw new Error(`The page answered ${answer.status}.`);
    if (answer.status < 300 || !next) return { html: await answer.text(), baseUrl: address };
    address = new URL(next, address).href;
    if (new URL(address).origin !== origin) return { uri: address };
  }
  throw new Error('The page leads in circles.');
}
