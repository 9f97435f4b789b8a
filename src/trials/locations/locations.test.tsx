import { act, fireEvent, screen } from '@testing-library/react-native';

import { renderScreen } from '#/design/testing';
import { linkOpener } from '#/platform/linkOpener';

import type { ClinicalTrialSite } from '../clinicalTrial';
import { ClinicalTrialsLocations } from './ClinicalTrialsLocations';
import { openDirections } from './openDirections';

const openURL = jest.spyOn(linkOpener, 'openURL').mockResolvedValue();
const canOpenURL = jest.spyOn(linkOpener, 'canOpenURL');

const GEO = 'geo:42.36,-71.06?center=42.36,-71.06&z=16';
const WEB = '://www.google.com/maps?daddr=42.36%2C-71.06';

test.each([
  { opens: ['geo', 'https', 'http'], fails: [], asked: [GEO] },
  { opens: ['https', 'http'], fails: [], asked: [`https${WEB}`] },
  { opens: ['geo', 'https'], fails: ['geo'], asked: [GEO, `https${WEB}`] },
  { opens: ['http'], fails: [], asked: [`http${WEB}`] },
  { opens: [], fails: [], asked: [] },
])('on a phone that opens $opens, of which $fails fail, directions are asked of $asked', async ({ opens, fails, asked }) => {
  const schemeOf = (url: string) => url.split(':')[0] ?? '';
  canOpenURL.mockImplementation(async (url) => opens.includes(schemeOf(url)));
  openURL.mockReset().mockImplementation(async (url) => {
    if (fails.some((scheme) => scheme === schemeOf(url))) throw new Error('Nothing opens it.');
  });
  await expect(openDirections(42.36, -71.06)).resolves.toBe(asked.length > fails.length);
  expect(openURL.mock.calls.map(([url]) => url)).toEqual(asked);
});

const site = (id: number, coordinates: (number | string)[]): ClinicalTrialSite => ({ id, name: `Site ${id}`, location: { coordinates } });

function open(sites: ClinicalTrialSite[]) {
  renderScreen(<ClinicalTrialsLocations />, { route: 'ClinicalTrialsLocations', params: { item: { site: sites } } });
  const layout = { x: 0, y: 0, width: 360, height: 600 };
  act(() => screen.queryByTestId('TrialSiteMap')?.props.onLayout({ nativeEvent: { layout } }));
}

const marker = (index: number) => screen.queryByTestId(`MapMarker-${index}`);

test('the map begins at the first site that has a place, and a tap on a marker goes to its site', () => {
  jest.useFakeTimers();
  open([site(1, []), site(2, ['-71.06', '42.36']), site(3, [-71.061, 42.361]), site(4, [-80, 43])]);
  expect([0, 1, 2, 3].map((index) => marker(index) !== null)).toEqual([false, true, true, false]);
  fireEvent.press(screen.getByTestId('MapMarker-2'));
  fireEvent.press(screen.getByTestId('MapCallout-2'));
  act(() => void jest.runOnlyPendingTimers());
  expect(canOpenURL).toHaveBeenLastCalledWith('geo:42.361,-71.061?center=42.361,-71.061&z=16');
});

test('without a place there is only the list', () => {
  open([site(1, []), site(2, [7])]);
  expect(screen.getByText('Site 2')).toBeOnTheScreen();
  expect(screen.queryByText('Map view')).toBeNull();
});
