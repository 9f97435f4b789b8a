import { addSentryBreadcrumb } from '#/analytics/errors';
import { linkOpener } from '#/platform/linkOpener';

/** Opens an address outside the app. Rejects when nothing on the phone can. */
export function openURL(url: string): Promise<void> {
  addSentryBreadcrumb({ type: 'debug', message: 'openUrl', data: { url } });
  return linkOpener.openURL(url);
}

export function canOpenURL(url: string): Promise<boolean> {
  return linkOpener.canOpenURL(url);
}
