import { useQuery } from '#/base/queries/useQuery';
import { SupportedPermissions, usePermissionStatusQuery } from '#/notifications/permissions';
import type { PermissionStatus } from '#/platform/permissions/types';
import { locationService, type UserLocation } from '#/records/careTeam/locationService';

export const isAllowed = (status?: PermissionStatus | null) => status === 'granted' || status === 'limited';

/** Where the person is: at first where they were last. The device is asked while that is allowed, or as the caller says. */
export function useUserLocationQuery(options?: { enabled?: boolean }) {
  const { data: rough } = usePermissionStatusQuery(SupportedPermissions.Location);
  const { data: fine } = usePermissionStatusQuery(SupportedPermissions.FineLocation);
  const mayAsk = isAllowed(rough) && isAllowed(fine);

  return useQuery<UserLocation | null>(['userLocation'], async () => (await locationService.getGeolocation()) ?? null, {
    enabled: options && 'enabled' in options ? options.enabled : mayAsk,
    refetchOnMount: mayAsk,
    refetchOnReconnect: mayAsk,
    initialData: () => locationService.getStoredLocation(),
    keepPreviousData: true,
  });
}
