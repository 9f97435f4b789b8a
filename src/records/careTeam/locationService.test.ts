import { mmkvService } from '#/base/storage/mmkvService';

import { getGoogleMapsGeolocation, getLocation } from './locationRequests';
import { locationService } from './locationService';

jest.mock('./locationRequests', () => ({ getGoogleMapsGeolocation: jest.fn(), getLocation: jest.fn() }));

const HERE = { latitude: 45.5, longitude: -122.6 };
const THERE = { latitude: 0, longitude: 10 };

beforeEach(() => {
  jest.clearAllMocks();
  mmkvService.clearAll('location-service');
});

const sources = [
  {
    ask: 'getGoogleMapsGeolocation',
    request: jest.mocked(getGoogleMapsGeolocation),
    found: { location: { lat: THERE.latitude, lng: THERE.longitude } },
    nothing: { location: { lat: 'north' } },
  },
  { ask: 'getGeolocation', request: jest.mocked(getLocation), found: { region: THERE }, nothing: { region: null } },
] as const;

test.each(sources)('$ask keeps what it finds, and falls back on it only when asked to', async ({ ask, request, found, nothing }) => {
  request.mockResolvedValue(nothing as never);
  expect(await locationService[ask]({ cacheFallback: true })).toBeUndefined();
  locationService.latitude = HERE.latitude;
  expect(locationService.hasStoredLocation()).toBe(false);
  locationService.updatedStoredLocation(HERE);
  expect(await locationService[ask]()).toBeUndefined();
  expect(await locationService[ask]({ cacheFallback: true })).toEqual(HERE);

  request.mockClear();
  expect(await locationService[ask]({ cacheFirst: true })).toEqual(HERE);
  expect(request).not.toHaveBeenCalled();

  request.mockResolvedValue(found as never);
  expect(await locationService[ask]()).toEqual(THERE);
  expect(locationService.getStoredLocation()).toEqual(THERE);

  request.mockRejectedValue(new Error('No permission'));
  await expect(locationService[ask]({ cacheFallback: true })).rejects.toThrow('No permission');
});
