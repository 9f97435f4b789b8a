/*
 * Runs the location permission through a table of answers and checks three results for each row:
 * whether the phone's question was asked, which user properties were recorded and which events
 * were logged. The permission calls are replaced, while the recording ends in the local event
 * store.
 */
import { unmuteNavigationEvents } from '#/analytics/events';
import { setAnalyticsUserProperties } from '#/marketing/userProperties';
import { localEvents } from '#/platform/localEvents';
import { permissions } from '#/platform/permissions';
import type { PermissionStatus } from '#/platform/permissions/types';

import { requestPermission, SupportedPermissions } from './permissions';

const check = jest.spyOn(permissions, 'check');
const request = jest.spyOn(permissions, 'request');

beforeAll(unmuteNavigationEvents);

// A null answer means that no question may be asked. A second "denied" logs the view alone, as the
// question was neither allowed nor blocked for good.
test.each<[before: PermissionStatus, after: PermissionStatus | null, recorded: PermissionStatus, events: string[]]>([
  ['denied', 'granted', 'granted', ['View', 'Allow']],
  ['denied', 'limited', 'limited', ['View', 'Allow']],
  ['denied', 'blocked', 'blocked', ['View', 'Deny']],
  ['denied', 'denied', 'denied', ['View']],
  ['granted', null, 'granted', []],
  ['blocked', null, 'blocked', []],
  ['unavailable', null, 'unavailable', []],
])('%s before, answered %s: records %s and tells %j', async (before, after, recorded, events) => {
  // Cleared so that a match below comes from this row and not from the one before.
  await setAnalyticsUserProperties({ locationEnabled: null, locationPermissionStatus: null });
  localEvents.events.length = 0;
  check.mockResolvedValue(before);
  // Without the clearing, calls from earlier rows would add to the count.
  request.mockClear().mockResolvedValue(after ?? before);

  await requestPermission(SupportedPermissions.Location);
  expect(request).toHaveBeenCalledTimes(after ? 1 : 0);
  expect(localEvents.userProperties).toMatchObject({
    locationEnabled: recorded === 'granted' || recorded === 'limited',
    locationPermissionStatus: recorded,
  });
  expect(localEvents.events.map(({ name }) => name)).toEqual(events.map((event) => `Location-PermissionAlert-${event}`));
});
