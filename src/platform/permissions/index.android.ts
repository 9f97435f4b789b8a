import type { Permission, Permissions, PermissionStatus } from './types';

const vendor = () => import('react-native-permissions');

type AskedFor = Exclude<Permission, 'notifications' | 'appTracking' | 'photoLibrary'>;

const names = {
  location: 'ACCESS_COARSE_LOCATION',
  fineLocation: 'ACCESS_FINE_LOCATION',
  camera: 'CAMERA',
} as const satisfies Record<AskedFor, string>;

export const permissions: Permissions = {
  async check(permission) {
    if (permission === 'appTracking') return 'unavailable';
    // The phone's own picker hands over the photos that people choose.
    if (permission === 'photoLibrary') return 'granted';
    const { check, checkNotifications, PERMISSIONS } = await vendor();
    if (permission === 'notifications') return (await checkNotifications()).status;
    const status = await check(PERMISSIONS.ANDROID[names[permission]]);
    // People may have allowed the rough location alone.
    const isRough = permission === 'fineLocation' && status !== 'granted' && (await this.check('location')) === 'granted';
    return isRough ? 'limited' : status;
  },
  async request(permission) {
    if (permission === 'appTracking' || permission === 'photoLibrary') return this.check(permission);
    const { PERMISSIONS, request, requestNotifications } = await vendor();
    if (permission === 'notifications') return (await requestNotifications(['alert', 'sound'])).status;
    if (permission === 'fineLocation') return requestFineLocation();
    return request(PERMISSIONS.ANDROID[names[permission]]);
  },
};

/** Phones may pass over the question for the precise location alone. People choose in it how precise it may be. */
async function requestFineLocation(): Promise<PermissionStatus> {
  const { PERMISSIONS, requestMultiple } = await vendor();
  const { ACCESS_COARSE_LOCATION: coarse, ACCESS_FINE_LOCATION: fine } = PERMISSIONS.ANDROID;
  const statuses = await requestMultiple([fine, coarse]);
  return statuses[fine] !== 'granted' && statuses[coarse] === 'granted' ? 'limited' : statuses[fine];
}
