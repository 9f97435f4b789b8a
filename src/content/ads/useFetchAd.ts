import { trackError } from '#/analytics/errors';
import { useQuery } from '#/base/queries/useQuery';
import { adsService } from '#/content/ads/adsService';
import { useAdvertisingId } from '#/content/ads/useAdvertisingId';

/** The ad for this place in the app: null when there is none. Each showing asks for a new one. */
export function useFetchAd(adLocation: string) {
  const { advertisingId } = useAdvertisingId();
  return useQuery(['ad', adLocation], () => adsService.getAd(knownId(advertisingId), adLocation), {
    enabled: advertisingId !== undefined,
    cacheTime: 0,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
}

function knownId(advertisingId: string | null | undefined): string | null {
  if (advertisingId !== undefined) return advertisingId;
  trackError('Advertising id detected as undefined before fetching ad. Setting to null for request.');
  return null;
}
