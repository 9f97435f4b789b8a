import { isConnectionFailure } from '#/base/api/apiErrors';
import { send, type HttpRequest } from '#/base/api/http';

const fetch = jest.spyOn(globalThis, 'fetch');
afterEach(() => jest.useRealTimers());

test.each<[string, HttpRequest, string, unknown]>([
  ['JSON', {}, '{"title":"News"}', { title: 'News' }],
  ['a text', {}, 'eyJhbGciOi', 'eyJhbGciOi'],
  ['nothing, where that means "none"', { mayBeEmpty: true }, '', ''],
  ['nothing, to a change', { method: 'put' }, '', ''],
  ['nothing', {}, '', 'no answer'],
  ['a web page', {}, '<!DOCTYPE html><title>Sign in</title>', 'no answer'],
  ['a web page after blanks, to a change', { method: 'post' }, '\n  <HTML lang="en">', 'no answer'],
])('takes %s with status 200 for what it is', async (_case, request, body, outcome) => {
  fetch.mockResolvedValueOnce(new Response(body));
  const answer = send('/news', request).then(({ data }) => data, (error) => (isConnectionFailure(error) ? 'no answer' : error));
  expect(await answer).toEqual(outcome);
});

test('waits while an answer keeps coming, and no longer than ten seconds in silence', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  const passSeconds = async (seconds: number) => {
    jest.advanceTimersByTime(1000 * seconds);
    await new Promise(setImmediate);
  };
  const ask = () => {
    const { readable, writable } = new TransformStream();
    const line = writable.getWriter();
    fetch.mockResolvedValueOnce(new Response(readable));
    const outcome = jest.fn();
    send('/doses', {}).then(({ data }) => outcome(data), ({ code }) => outcome(code));
    const arrive = async (part: string) => {
      await line.write(new TextEncoder().encode(part));
      await passSeconds(0);
    };
    return { outcome, arrive, end: () => line.close() };
  };

  const slow = ask();
  for (const part of ['[1', ',2', ',3]']) {
    await passSeconds(9);
    await slow.arrive(part);
  }
  await slow.end();
  await passSeconds(0);
  expect(slow.outcome).toHaveBeenCalledWith([1, 2, 3]);

  const broken = ask();
  await broken.arrive('[1');
  await passSeconds(9);
  expect(broken.outcome).not.toHaveBeenCalled();
  await passSeconds(1);
  expect(broken.outcome).toHaveBeenCalledWith('ECONNABORTED');
});
