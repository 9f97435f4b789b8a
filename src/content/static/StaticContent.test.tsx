import { act, fireEvent, screen } from '@testing-library/react-native';
import * as fc from 'fast-check';
import { Text } from 'react-native';

import { unmuteNavigationEvents } from '#/analytics/events';
import { apiClient } from '#/base/api/apiClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { useTooltipContext } from '#/design/tooltip/tooltipContext';
import { executeAction } from '#/navigation/actions/executeAction';
import { navigationService } from '#/navigation/navigationService';
import type { RouteParams } from '#/navigation/routeTypes';
import { pressLocalBackKey } from '#/platform/backKey/local';
import { localEvents } from '#/platform/localEvents';

import { adsService } from '../ads/adsService';
import { sampleDocuments } from '../../../demo/content/sampleDocuments';
import { StaticContent } from './StaticContent';

jest.mock('#/navigation/actions/executeAction', () => ({ executeAction: jest.fn(async () => {}) }));

const { navigationRef } = navigationService;
const documents: Record<string, unknown> = {};
const get = jest.spyOn(apiClient, 'get').mockImplementation(async (address) => {
  const data = address.startsWith('/content/') ? documents[address] : {};
  if (!data) throw new Error('Not found');
  return answerOf(data);
});
const postTag = jest.spyOn(adsService, 'processAndFireTag').mockResolvedValue();
const settle = () => act(() => jest.advanceTimersByTimeAsync(100));
const run = () => jest.mocked(executeAction).mock.calls.map(([action]) => action);

const page = (title: string, content: object[] = []) => ({ header: { title }, content });
const faq = { entry: 'start', pages: { start: page('Start'), faq: page('Questions'), 'faq.costs': page('Costs') } };

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  Object.keys(documents).forEach((address) => delete documents[address]);
  localEvents.events.length = 0;
  unmuteNavigationEvents();
});

async function open(params: RouteParams) {
  renderScreen(<Text>Home</Text>, {
    route: 'BottomTabNavigator',
    screens: { StaticContent, CancerIntroNavigationLoader: () => <Text>Onboarding goes on</Text> },
    overlays: <Tooltip />,
  });
  navigationService.onReady();
  act(() => navigationRef.navigate('StaticContent', params));
  await settle();
}

const Tooltip = () => <Text>{useTooltipContext().tooltipOptions?.text}</Text>;

const FAQ = '/content/faq.json?endpoint=faq';

test.each([
  { params: { target: 'faq' }, asks: [FAQ], shows: 'Questions' },
  { params: { target: 'faq.costs' }, asks: [FAQ], shows: 'Questions' },
  { params: { target: 'faq', versionName: 'draft 2' }, asks: [`${FAQ}&versionName=draft+2`], shows: 'Questions' },
  { params: { target: 'general' }, asks: ['/content/general.json?endpoint=general'], shows: 'Start' },
  { params: { target: 'faq.costs', contentGraph: faq }, asks: [], shows: 'Costs' },
  { params: { target: 'faq', content: faq }, asks: [], shows: 'Questions' },
  { params: { content: faq }, asks: [], shows: 'Start' },
  { params: {}, asks: [], shows: /could not be loaded/ },
  { params: { target: 'empty' }, asks: ['/content/empty.json?endpoint=empty'], shows: /could not be loaded/ },
])('$params shows "$shows"', async ({ params, asks, shows }) => {
  for (const address of asks) documents[address] = address.includes('empty') ? { pages: {} } : faq;
  await open(params);
  expect(screen.getByText(shows)).toBeOnTheScreen();
  expect(get.mock.calls.flatMap(([address]) => (address.startsWith('/content/') ? [address] : []))).toEqual(asks);
});

test('a document that fails to come can be asked for again; until the answer the error stays', async () => {
  await open({ target: 'faq' });
  expect(screen.getByText('Sorry, there was an error')).toBeOnTheScreen();

  documents[FAQ] = faq;
  fireEvent.press(screen.getByTestId('StaticContentRetryTestID'));
  expect(screen.getByText('Sorry, there was an error')).toBeOnTheScreen();
  await settle();
  expect(screen.getByText('Questions')).toBeOnTheScreen();
});

test('onboarding goes on without an introduction that fails to come', async () => {
  await open({ target: 'faq', isOnboarding: true, forceUserForward: true });
  expect(screen.getByText('Onboarding goes on')).toBeOnTheScreen();
});

test('a part of a document opens on top of it', async () => {
  documents[FAQ] = faq;
  await open({ target: 'faq', initialSubpage: 'costs', ad_location: 'mood' });
  expect(screen.getByText('Costs')).toBeOnTheScreen();
  act(() => navigationRef.goBack());
  await settle();
  expect(screen.getByText('Questions')).toBeOnTheScreen();
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ target: 'faq', ad_location: 'mood' });
  act(() => navigationRef.goBack());
  expect(screen.getByText('Home')).toBeOnTheScreen();
});

test('a part that the document lacks leaves the reader with the document', async () => {
  documents[FAQ] = faq;
  await open({ target: 'faq', initialSubpage: 'weather' });
  expect(screen.getByText('Questions')).toBeOnTheScreen();
});

test('where back leads can be an action, or a function of the state that may give none', async () => {
  const backAction = jest.fn();
  await open({ content: faq, backAction });
  expect(pressLocalBackKey()).toBe(true);
  await settle();
  expect(backAction).toHaveBeenCalledWith(expect.objectContaining({ index: 1, type: 'stack' }));
  expect(screen.getByText('Start')).toBeOnTheScreen();

  backAction.mockReturnValue({ type: 'NAVIGATE', payload: { name: 'CancerIntroNavigationLoader' } });
  fireEvent.press(screen.getByLabelText('Back'));
  await settle();
  expect(screen.getByText('Onboarding goes on')).toBeOnTheScreen();
});

test('a page reached from Home tells where to find it again', async () => {
  await open({ content: { entry: 'start', pages: { start: { onBackTooltipOptions: {} } } } });
  expect(screen.getByText(/^Tap Resources/)).toBeOnTheScreen();
  expect(run()).toMatchObject([{ type: 'refetchQueries', payload: { queryKeys: ['resources'] } }]);
});

test('the ad that led to a page is known to its events, its actions and the pages behind its links', async () => {
  const analyticsEvent = { type: 'analyticsEvent', payload: { eventName: 'Offer', eventData: { kind: 'a' } } };
  const toast = { type: 'toast', payload: { message: 'Hello' } };
  const button = {
    buttonType: 'primary',
    title: 'Press',
    action: [analyticsEvent, { type: 'navigate', payload: { routeName: 'Saved' } }, toast],
    trackingTag: { tagUrl: 'https://tags.example/1', adCampaignName: 'walks', additionalEventData: { part: 1 } },
  };
  const start = {
    ...page('Start', [{ type: 'actionButton', button }, { type: 'link', label: 'More', target: 'more' }]),
    viewAnalytics: { eventName: 'Start-View', eventData: { ad_location: 'none', kind: 'b' } },
  };
  await open({ content: { entry: 'start', pages: { start, more: page('More about it') } }, ad_location: 'mood' });
  const view = localEvents.events.find(({ name }) => name === 'Start-View');
  expect(view?.properties).toEqual({ data: { ad_location: 'mood', kind: 'b' } });

  // Each press is counted. The action runs once for two quick ones, and again later.
  const press = () => fireEvent.press(screen.getByText('Press'));
  press();
  await act(() => jest.advanceTimersByTimeAsync(500));
  press();
  expect(run()).toEqual([
    [
      { ...analyticsEvent, payload: { eventName: 'Offer', eventData: { kind: 'a', ad_location: 'mood' } } },
      { type: 'navigate', payload: { routeName: 'Saved', params: { ad_location: 'mood' } } },
      toast,
    ],
  ]);
  expect(postTag).toHaveBeenCalledTimes(2);
  expect(postTag).toHaveBeenCalledWith(
    expect.objectContaining({ tagType: 'clickTag', additionalEventData: { part: 1, ad_location: 'mood' } }),
  );
  await act(() => jest.advanceTimersByTimeAsync(2000));
  press();
  expect(run()).toHaveLength(2);

  fireEvent.press(screen.getByText('More'));
  await settle();
  expect(screen.getByText('More about it')).toBeOnTheScreen();
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ target: 'more', ad_location: 'mood' });
});

test('whatever a document holds, what can be drawn is drawn', async () => {
  // React announces what a boundary catches.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const pages = Object.values(sampleDocuments('http://127.0.0.1')).flatMap((sample) => Object.values(sample?.pages ?? {}));
  const items = pages.flatMap(({ content }) => content);
  const item = fc.oneof(distorted(items), fc.jsonValue());
  const anyPage = fc.tuple(distorted(pages), fc.array(item, { maxLength: 4 }), fc.array(item, { maxLength: 2 }));

  await fc.assert(
    fc.asyncProperty(anyPage, async ([sample, content, fixedFooter]) => {
      const first = { type: 'markdown', markdown: 'Still here' };
      await open({ content: { entry: 'any', pages: { any: { ...sample, fixedFooter, content: [first, ...content] } } } });
      expect(screen.getByText('Still here')).toBeOnTheScreen();
      screen.unmount();
    }),
    { numRuns: 100 },
  );
}, 60_000);

/** Records with fields of their own kinds, at any depth, and anything in them. */
function distorted<Sample extends object>(samples: Sample[]): fc.Arbitrary<object> {
  const fields = samples.flatMap((sample) => Object.entries(sample));
  const names = fc.constantFrom(...new Set(fields.map(([name]) => name)));
  const values = fc.oneof(fc.constantFrom(...fields.map(([, value]) => value)), fc.jsonValue({ maxDepth: 3 }));
  return fc
    .tuple(fc.constantFrom(...samples), fc.dictionary(names, values))
    .map(([sample, changes]) => ({ ...sample, ...changes }));
}
