import { trackError } from '#/analytics/errors';
import { send } from '#/base/api/http';
import { url } from '#/base/api/url';
import { buildSettings } from '#/platform/buildSettings';
import { getPosition } from '#/platform/location';
import type { Position } from '#/platform/location/types';

/** By the device's own means, which need permission: rejects without. */
export async function getLocation(): Promise<{ region: Position | null }> {
  const region = await getPosition();
  if (!region) trackError('This device has no way to find its position.');
  return { region };
}

/** By the device's network: roughly, but without any permission. */
export async function getGoogleMapsGeolocation(): Promise<{ location?: { lat?: unknown; lng?: unknown } } | null> {
  const address = url(`${buildSettings.RN_GOOGLE_GEOLOCATION_HOST_URL}/geolocation/v1/geolocate`, {
    queryParams: { key: buildSettings.RN_GOOGLE_PLACES_API_KEY },
  });
  return (await send<Awaited<ReturnType<typeof getGoogleMapsGeolocation>>>(address, { method: 'post' })).data;
}
