import { fetch } from 'expo/fetch';

import { openWithHeaders } from './openWithHeaders';

jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

const request = { uri: 'https://api.example.com/launch?iss=a', headers: { 'x-token': 'secret' } };
const { signal } = new AbortController();

/** A server that leads from one address to the next; the last answers with a page. */
function leadThrough(...addresses: string[]) {
  for (const location of addresses) {
    jest.mocked(fetch).mockResolvedValueOnce(new Response(null, { status: 302, headers: { location } }) as never);
  }
  jest.mocked(fetch).mockResolvedValueOnce(new Response('<p>Page</p>') as never);
}

const asked = () => jest.mocked(fetch).mock.calls.map(([address]) => address);

beforeEach(() => jest.mocked(fetch).mockReset());

test('the headers stay with their server, wherever it leads', async () => {
  leadThrough('/launch/2', 'https://portal.example.org/sign-in');
  expect(await openWithHeaders(request, signal)).toEqual({ uri: 'https://portal.example.org/sign-in' });
  expect(asked()).toEqual([request.uri, 'https://api.example.com/launch/2']);
});

test('a page of the server itself is shown as it came', async () => {
  leadThrough();
  expect(await openWithHeaders(request, signal)).toEqual({ html: '<p>Page</p>', baseUrl: request.uri });
});

test('a refusal and a circle are failures', async () => {
  jest.mocked(fetch).mockResolvedValueOnce(new Response('', { status: 403 }) as never);
  await expect(openWithHeaders(request, signal)).rejects.toThrow('403');
  leadThrough(...Array.from({ length: 9 }, () => '/launch'));
  await expect(openWithHeaders(request, signal)).rejects.toThrow('circles');
});
