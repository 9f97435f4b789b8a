import { useQuery } from '#/base/queries/useQuery';
import { DAY_MILLIS } from '#/base/time';

import { locationService, type UserLocation } from './locationService';

/** Where the person roughly is. What the device remembers will do for a day. */
export function useGeolocation() {
  return useQuery<UserLocation | null>(
    ['userGeolocation'],
    async () => (await locationService.getGoogleMapsGeolocation()) ?? null,
    { initialData: () => locationService.getStoredLocation(), staleTime: DAY_MILLIS, cacheTime: DAY_MILLIS },
  );
}
