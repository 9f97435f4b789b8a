/*
 * Checks what a navigation leaves behind: the event that screenTracker records, which parameters
 * it lets through, the marketing call on reaching Home, and the one-time start of monitoring. The
 * tests pass the new route and then the previous one, and read the results from the shared
 * localEvents list or from spies.
 */
import { unmuteNavigationEvents } from '#/analytics/events';
import { marketingEventService } from '#/marketing/marketingEventService';
import { localEvents } from '#/platform/localEvents';
import { monitoring } from '#/platform/monitoring';
import { performanceMonitor } from '#/platform/performanceMonitor';

import { screenTracker, setNavInstrumentation } from './screenTracking';

beforeAll(unmuteNavigationEvents);
beforeEach(() => {
  // Emptied in place, so everyone who holds this array sees it cleared. The tests compare the
  // complete list, and an event left over from an earlier case would fail the next.
  localEvents.events.length = 0;
});

const trial = { trialId: 'NCT1', title: 'A trial', secret: 'x' };

// Each row gives a label, a route name, its parameters and the data expected in the event. In the
// first row the number, the boolean and the object are dropped, and only the text tab remains.
test.each([
  ['texts only', 'CareTeam', { tab: 'Providers', count: 2, isNew: true, item: { a: 1 } }, { tab: 'Providers' }],
  ['of a trial', 'ClinicalTrialsDetails', { item: trial }, { trialId: 'NCT1', title: 'A trial' }],
  ['of a page opened without its item', 'TreatmentDetails', undefined, {}],
  ['of a treatment', 'TreatmentDetails', { item: { id: 3, details: { name: { data: 'Radiation' } } } }, { id: 3, display_name: 'Radiation' }],
  ['no e-mail address', 'EmailCodeInputPage', { email: 'a@b.c', from: 'menu' }, { from: 'menu' }],
  ['nothing of a password', 'ResetPassword', { email: 'a@b.c' }, {}],
  [
    'no credentials and no health notes',
    'SignaturePage',
    { token: 't', signatureId: 's', signatureWebViewUrl: 'https://s', note: 'n', additionalComment: 'c', formName: 'hipaa' },
    { formName: 'hipaa' },
  ],
  ['no address with a query', 'PDFViewer', { url: 'https://a/b.pdf', uri: 'https://a/b?sig=1', pdfUri: 'c?d' }, { url: 'https://a/b.pdf' }],
])('a page tells %s', (_what, name, params, data) => {
  screenTracker({ name, params }, { name: 'Home' });
  expect(localEvents.events).toEqual([{ name: `navigate-${name}`, properties: { data } }]);
});

test('only a move to another page counts, under the name that the server may have given it', () => {
  const faq = { name: 'StaticContent', params: { analyticsPageName: 'Content-GeneralFaq', target: 'faq' } };
  screenTracker(faq, { name: 'StaticContent' });
  // Only target changes here while analyticsPageName stays the same, so this is no move and adds
  // no event.
  screenTracker({ ...faq, params: { ...faq.params, target: 'faq-2' } }, faq);
  screenTracker(undefined, faq);
  expect(localEvents.events).toEqual([{ name: 'navigate-Content-GeneralFaq', properties: { data: { target: 'faq' } } }]);
});

test('each arrival at Home is a marketing milestone', () => {
  const milestone = jest.spyOn(marketingEventService, 'logMarketingEventImmediate');
  screenTracker({ name: 'Home' }, { name: 'Profile' });
  screenTracker({ name: 'Profile' }, { name: 'Home' });
  expect(milestone.mock.calls).toEqual([['c1000']]);
});

test('the monitoring services follow the navigation from its first start on, once', () => {
  const traces = jest.spyOn(monitoring, 'trackNavigation');
  const views = jest.spyOn(performanceMonitor, 'trackViews');
  // Must be the first start in this file, as the spies can count only a start that comes after
  // them.
  setNavInstrumentation();
  setNavInstrumentation();
  expect(traces).toHaveBeenCalledTimes(1);
  expect(views).toHaveBeenCalledTimes(1);
  const nameOf = views.mock.calls[0]?.[1];
  expect(nameOf?.({ name: 'Home' }, null)).toBe('mobile.app.Home');
  expect(nameOf?.({ name: 'Home' }, 'Feed')).toBe('mobile.app.Feed');
});
