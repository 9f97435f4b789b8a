import { HttpError } from '#/base/api/http';
import { localEvents } from '#/platform/localEvents';

import { trackError } from './errors';

const reports = () => localEvents.errors.map((report) => JSON.parse(JSON.stringify(report)));
const eventsSent = () => localEvents.events.map(({ name, properties }) => [name, properties]);

beforeEach(() => {
  localEvents.errors.length = localEvents.events.length = localEvents.breadcrumbs.length = 0;
});

const named = (name: string, message: string) => Object.assign(new Error(message), { name });
const answer = { status: 404, statusText: 'Not Found', data: { message: 'No such trial' } };
const refusal = Object.assign(new HttpError('Request failed', { method: 'get', path: '/trials/7' }, answer), {
  config: { headers: { 'x-api-key': 'key' } },
});

test.each([
  [
    'a refused request',
    refusal,
    'HttpError_FromResponse',
    '[HTTP 404] No such trial. Request failed',
    { request: answer },
  ],
  [
    'a request without an answer',
    Object.assign(named('RequestError', 'Network Error'), { request: { _method: 'GET', _headers: { 'x-cog-id-token': 'abc' } } }),
    'RequestError_WithRequest',
    'Network Error',
    { request: { json: '{"_method":"GET"}' } },
  ],
  ['an error', named('RangeError', 'Too long'), 'RangeError', 'Too long', {}],
  ['a nameless error', named('', 'Lost'), 'Error_UnknownCategory', 'Lost', {}],
  ['a record', { message: 'Odd' }, 'Error_WithBadPrototype', 'Odd', { error: { json: '{"message":"Odd"}' } }],
  ['nothing', undefined, 'Error_WithBadPrototype', '[object Object]', { error: { json: '{}' } }],
  ['a text', 'Just words', 'Error_NonErrorObject', 'Just words', {}],
  ['a list', [1, 2], 'Error_NonErrorObject', '1,2', { error: { json: '[1,2]' } }],
])('reports %s', (_kind, thrown, name, message, contexts) => {
  trackError(thrown);
  expect(reports()).toEqual([{ name, message, contexts }]);
  expect(eventsSent()).toHaveLength(1);
  expect(JSON.stringify(localEvents)).not.toMatch(/"abc"|"key"/);
});

test('the trail tells what the caller knew before the report goes out', () => {
  trackError('Could not save', { doseId: 7, token: 'abc' });
  expect(eventsSent()).toEqual([['Unhandled Error', { data: { value: 'Could not save' } }]]);
  expect(localEvents.breadcrumbs).toEqual([
    { category: 'event', message: 'Unhandled Error', data: { value: 'Could not save' } },
    { type: 'error', message: 'ErrorInfo', data: { doseId: 7 } },
  ]);
});

test('diagnostics are reported without an event', () => {
  trackError(new Error('Slow'), undefined, { reportToAmplitude: false });
  expect(reports()).toHaveLength(1);
  expect(eventsSent()).toEqual([]);
});
