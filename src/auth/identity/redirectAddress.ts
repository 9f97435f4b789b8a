import { APP_URL_SCHEME } from '#/app/entries/deepLinks';
import { deviceInfo } from '#/platform/deviceInfo';

/** Where the hosted sign-in page leads back to. */
export function redirectAddress(purpose: 'auth' | 'logout'): string {
  return `${APP_URL_SCHEME}${deviceInfo.bundleId}/${purpose}`;
}
