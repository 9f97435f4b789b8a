import { APP_URL_SCHEME } from '#/navigation/deepLinks';
import { deviceInfo } from '#/platform/deviceInfo';

/** Where the hosted sign-in page leads back to. */
export function redirectAddress(purpose: 'auth' | 'logout'): string {
  return `${APP_URL_SCHEME}${deviceInfo.bundleId}/${purpose}`;
}
