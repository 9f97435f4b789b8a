import type { Permission, Permissions } from './types';

const vendor = () => import('react-native-permissions');

type PhonePermission = Exclude<Permission, 'notifications' | 'appTracking'>;

const names = {
  location: 'ACCESS_COARSE_LOCATION',
  fineLocation: 'ACCESS_FINE_LOCATION',
  camera: 'CAMERA',
  photoLibrary: 'READ_MEDIA_IMAGES',
} as const satisfies Record<PhonePermission, string>;

export const permissions: Permissions = {
  async check(permission) {
    if (permission === 'appTracking') return 'unavailable';
    const { check, checkNotifications, PERMISSIONS } = await vendor();
    if (permission === 'notifications') return (await checkNotifications()).status;
    return check(PERMISSIONS.ANDROID[names[permission]]);
  },
  async request(permission) {
    if (permission === 'appTracking') return 'unavailable';
    const { PERMISSIONS, request, requestNotifications } = await vendor();
    if (permission === 'notifications') return (await requestNotifications(['alert', 'sound'])).status;
    return request(PERMISSIONS.ANDROID[names[permission]]);
  },
};
