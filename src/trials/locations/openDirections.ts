import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { canOpenURL, openURL } from '#/navigation/openURL';
import { buildSettings } from '#/platform/buildSettings';

/** Shows the way to a place: in the phone's maps app, else on a web page. Answers whether anything opened. */
export async function openDirections(latitude: number, longitude: number): Promise<boolean> {
  const place = `${latitude},${longitude}`;
  const webPage = `${buildSettings.RN_MAPS_WEB_HOST}/maps?${new URLSearchParams({ daddr: place })}`;
  return (
    (await tryToOpen(`geo:${place}?center=${place}&z=16`, 'Attempting to open maps from deep link URL')) ||
    (await tryToOpen(`https://${webPage}`, 'Attempting to open from https url instead')) ||
    (await tryToOpen(`http://${webPage}`, 'Attempting to open from http url instead'))
  );
}

async function tryToOpen(url: string, message: string): Promise<boolean> {
  try {
    if (!(await canOpenURL(url))) return false;
    addSentryBreadcrumb({ message, data: { url } });
    await openURL(url);
    return true;
  } catch (error) {
    trackError(error);
    return false;
  }
}
