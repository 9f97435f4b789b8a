import { setLoggedInUserId } from '#/base/session/loggedInUser';
import { logLegacyNavigationEvent } from '#/navigation/navigationEvents';

import { localEvents } from '#/platform/localEvents';

import {
  logAnalyticsEvent,
  logAnalyticsInfoEvent,
  logEvent,
  trackPerformanceEvent,
  unmuteNavigationEvents,
} from './events';

const sent = () => localEvents.events.map(({ name, properties }) => [name, properties]);
const sentNames = () => localEvents.events.map(({ name }) => name);

beforeEach(() => {
  localEvents.events.length = 0;
});

test('while start-up is routing, only the latest view and navigation are kept, and sent afterwards', () => {
  setLoggedInUserId(42);
  expect(logAnalyticsEvent('navigate-AuthLoading-View')).toBe(false);
  logLegacyNavigationEvent('Symptoms');
  expect(logAnalyticsEvent('UserRoleInfo--View')).toBe(false);
  expect(logAnalyticsEvent('View', { feature_name: 'Home' })).toBe(false);
  expect(logAnalyticsEvent('Authentication-Login-Success')).toBe(true);
  expect(sentNames()).toEqual(['Authentication-Login-Success']);
  expect(localEvents.messagingEvents).toEqual([{ name: 'navigate-Symptoms', data: {} }]);

  unmuteNavigationEvents();
  unmuteNavigationEvents();
  expect(sentNames()).toEqual(['Authentication-Login-Success', 'View', 'navigate-Symptoms']);
  expect(logAnalyticsEvent('UserRoleInfo--View')).toBe(true);
});

const loop: Record<string, unknown> = {};
loop.self = loop;

test.each([
  ['nothing', undefined, { data: undefined }],
  ['a text', 'yes', { data: { value: 'yes' } }],
  ['a list', [1, 2], { data: { value: [1, 2] } }],
  ['a record', { when: new Date(0), skip: undefined, token: 'abc' }, { data: { when: '1970-01-01T00:00:00.000Z' } }],
  ['a record that contains itself', loop, { data: { message: 'error parsing data' } }],
  ['an error', new Error('Lost'), { message: 'Lost' }],
  ['an error without words', new TypeError(''), { message: 'TypeError' }],
])('%s as event data', (_kind, data, properties) => {
  logEvent('Test', data);
  expect(sent()).toEqual([['Test', properties]]);
});

test('events are named after the page or the element they belong to', () => {
  logAnalyticsInfoEvent({ featureName: 'Home', eventData: { a: 1 } }, 'View', { a: 2 });
  logLegacyNavigationEvent('EmailLogin', { from: 'menu' });
  expect(sent()).toEqual([
    ['Home--View', { data: { a: 2 } }],
    ['navigate-EmailLogin', { data: { from: 'menu' } }],
    ['navigate-Login', { data: { from: 'menu' } }],
  ]);
});

test('a timing is an event and a measurement', async () => {
  await trackPerformanceEvent('SplashScreen', 1200, { from: 'launch' });
  expect(sent()).toEqual([['Performance-SplashScreen-Duration', { data: { duration: 1200, from: 'launch' } }]]);
  expect(localEvents.measurements).toContainEqual(
    expect.objectContaining({ name: 'mobile.performance_event.SplashScreen', durationMs: 1200 }),
  );
});
