/*
 * Runs the ad components against a faked network and clock and reads the outcome from three
 * places: the local event log, the calls to `fetch` for outside tags, and the calls to `apiClient`
 * for the backend. Time moves only through `pass`, so each test adds up its own milliseconds from
 * the first showing. The query cache is emptied before each test but not between two showings
 * within one, which is what the tests on repeated sending rely on.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { unmuteNavigationEvents } from '#/analytics/events';
import { apiClient } from '#/base/api/apiClient';
import { cleanupQueryClient, setQueryData } from '#/base/queries/queryClient';
import { answerOf } from '#/base/testing';
import { renderScreen } from '#/design/testing';
import { localEvents } from '#/platform/localEvents';
import { WebView } from '#/platform/webView';

import type { StaticImageAdData } from './adsService';
import { StaticImageAd } from './StaticImageAd';
import { ImpressionTrackingTag } from './trackingTags';
import { useFetchAd } from './useFetchAd';

jest.mock('#/platform/webView', () => ({ WebView: jest.fn(() => null) }));
jest.mock('#/platform/imageView', () => ({
  CachedImage: () => null,
  getImageSize: async () => ({ width: 400, height: 300 }),
}));
// A null id is still an answer: the impression tag holds back only while the id is undefined.
jest.mock('#/platform/advertisingId', () => ({
  getAdvertisingId: async () => ({ id: null, reason: 'restricted' }),
}));

const ad: StaticImageAdData = {
  type: 'staticImageAd',
  adCampaignName: 'green-miles',
  adLocation: 'mood-tracker-modal',
  imageUrl: 'https://ads.example/garden.png',
  destinationType: 'externalLink',
  destinationOrClickTagUrl: 'https://ads.example/walks',
  crossixImpressionUrl: 'https://measure.example/1',
  agencyImpressionTagUrl: 'https://agency.example/1',
  thirdPartyVendorTrackingTag: '<script src="https://vendor.example/tag.js"></script>',
  thirdPartyQueryParams: '?a=1&b=2',
};

const request = jest.spyOn(globalThis, 'fetch');
const get = jest.spyOn(apiClient, 'get');
const post = jest.spyOn(apiClient, 'post');
const sentNames = () => localEvents.events.map(({ name }) => name);
const requested = () => request.mock.calls.map(([address]) => address);
/**
 * The async variant lets promises settle between timers, and `act` has the resulting state
 * rendered before the test goes on.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeAll(unmuteNavigationEvents);
beforeEach(async () => {
  await cleanupQueryClient();
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  // Clearing forgets the calls but keeps the implementations, so the answers are set anew below;
  // otherwise the rejected `fetch` of one test would reach the next.
  jest.clearAllMocks();
  // Even a 404 counts as a sent tag, because only a rejected `fetch` is treated as a failure.
  request.mockResolvedValue(new Response(null, { status: 404 }));
  get.mockResolvedValue(answerOf(''));
  post.mockResolvedValue(answerOf(''));
  // Setting the length empties the arrays in place, so the log goes on writing to the same ones.
  localEvents.events.length = localEvents.errors.length = 0;
});
afterAll(cleanupQueryClient);

async function showAd(changes: Partial<StaticImageAdData> = {}) {
  const onClose = jest.fn();
  const { unmount } = renderScreen(<StaticImageAd ad={{ ...ad, ...changes }} onClose={onClose} advertisingId={null} />);
  // Nothing is laid out in a test. The event climbs from the label to the column's `onLayout`, and
  // without it the width stays 0 and the picture with its link never appears.
  fireEvent(screen.getByText('Relevant for your selected diagnosis'), 'layout', { nativeEvent: { layout: { width: 300 } } });
  await pass(10);
  return { onClose, unmount };
}

/**
 * The second showing mounts anew but finds the cache of the first.
 */
async function showAdTwice(changes?: Partial<StaticImageAdData>) {
  (await showAd(changes)).unmount();
  (await showAd(changes)).unmount();
}

test('an ad measures its showing, leads to its sponsor and can be closed after three seconds', async () => {
  const { onClose } = await showAd();
  expect(sentNames()).toEqual(['StaticImageAd-Ad-View', 'TrackingTag-Request-Success', 'TrackingTag-Request-Success']);
  await pass(1000);
  expect(sentNames()).toContain('StaticImageAd-Ad-Impression');

  fireEvent.press(screen.getByRole('link', { name: 'Advertisement' }));
  await pass(10);
  expect(localEvents.events.at(-1)).toEqual({
    name: 'StaticImageAd-Ad-Engage',
    properties: {
      data: {
        advertising_id: null,
        click_tag_url: 'https://ads.example/walks',
        tag_type: 'clickTag',
        ad_campaign_name: 'green-miles',
        ad_location: 'mood-tracker-modal',
      },
    },
  });

  // 10 + 1000 + 10 ms have passed, too few for the button; the next 2000 bring it to 3020, just
  // past the delay.
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull();
  await pass(2000);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(onClose).toHaveBeenCalled();
});

test('an ad that goes away within a second has made no impression', async () => {
  const { unmount } = await showAd();
  // With the 10 ms from `showAd` this makes 910, short of the impression's 1000. The long wait
  // after unmounting shows that the timer is gone and not merely late.
  await pass(900);
  unmount();
  await pass(5000);
  expect(sentNames()).not.toContain('StaticImageAd-Ad-Impression');
});

test("a vendor's page gets no way into the app", async () => {
  await showAd();
  // Compares all the props, so a message handler or any other opening added to the page would fail
  // here.
  expect(jest.mocked(WebView).mock.calls[0]?.[0]).toEqual({
    isolated: true,
    source: { html: ad.thirdPartyVendorTrackingTag },
  });
});

test('outside tags are requested once, the own pixel at each showing', async () => {
  setQueryData(['userProfile'], { id: 42, cohorts: [] });
  await showAdTwice();
  expect(requested()).toEqual(['https://measure.example/1', 'https://agency.example/1']);
  // The vendor's parameters lead, without their question mark, and `zrvTagName` is missing because
  // empty values are skipped. The timestamp is cut to 11 of its 13 digits, which leaves room for
  // the few milliseconds that pass before each request.
  const query = 'a=1&b=2&zrvChannel=mobile&zrvTagType=zrvTag&zrvUserId=42&zrvCampaignName=green-miles&timestamp=17000000000';
  const pixel = [expect.stringContaining(`/tracking/pixel.gif?${query}`), expect.objectContaining({ retries: 0 })];
  expect(get.mock.calls).toEqual([pixel, pixel]);
});

test('an outside tag without an answer is reported and tried again at the next showing', async () => {
  request.mockRejectedValue(new TypeError('No connection'));
  // Without the agency's address one outside tag is left, so two errors mean one per showing. The
  // failure is thrown on after it is reported, so the cache holds no success that would prevent
  // the second try.
  await showAdTwice({ agencyImpressionTagUrl: undefined });
  expect(sentNames().filter((name) => name === 'TrackingTag-Request-Error')).toHaveLength(2);
  expect(localEvents.errors).toHaveLength(2);
});

test('without the advertising id, ads and tags still go out', async () => {
  // Each GET is answered with the ad, the pixel's too, whose answer nobody reads.
  get.mockResolvedValue(answerOf(ad));
  const MoodModal = () => <Text>{useFetchAd('mood-tracker-modal').data?.adCampaignName}</Text>;
  renderScreen(
    <>
      <MoodModal />
      <ImpressionTrackingTag postTagBody={{ tagUrl: 'https://tag.example/?c=3', adCampaignName: 'green-miles' }} includeZrvTag />
    </>,
  );
  await pass(10);
  screen.getByText('green-miles');
  expect(get).toHaveBeenCalledWith('/ads?advertisingId=null&adLocation=mood-tracker-modal', expect.anything());
  // `c=3` comes from the address of the impression tag, whose query is handed on to the pixel.
  expect(get).toHaveBeenCalledWith(expect.stringMatching(/^\/tracking\/pixel\.gif\?c=3&/), expect.anything());
  const body = { adChannel: 'mobile', tagType: 'impressionTag', advertisingId: null, adCampaignName: 'green-miles' };
  expect(post).toHaveBeenCalledWith('/ads/tag', expect.objectContaining(body), { retries: 0 });
});
