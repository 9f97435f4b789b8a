import { trackError } from '#/analytics/errors';
import { canOpenURL, openURL } from '#/navigation/openURL';
import { buildSettings } from '#/platform/buildSettings';
import { deviceInfo } from '#/platform/deviceInfo';
import { askForRating } from '#/platform/storeReview';

/** Opens the app's page in the store. A local build has none. */
export async function openAppStore(): Promise<void> {
  if (buildSettings.RN_RELEASE_TYPE === 'local') return;
  try {
    const page = `market://details?id=${deviceInfo.bundleId}`;
    if (await canOpenURL(page)) await openURL(page);
  } catch (error) {
    trackError(error);
  }
}

export function promptUserToRate(preferInApp = false): Promise<void> {
  return askForRating({ preferInApp });
}
