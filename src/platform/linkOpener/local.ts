import Constants from 'expo-constants';

import { keep, localEvents } from '../localEvents';
import { createListeners } from '../listeners';
import { openLocalSettings } from '../permissions/local';
import type { LinkOpener } from './types';

const appScheme = `${String(Constants.expoConfig?.scheme)}:`;
const outsideSchemes = ['http:', 'https:', 'mailto:', 'tel:', 'sms:'];

const openedURLs = createListeners<string>();
let initialURL: string | null = null;

export const localLinkOpener: LinkOpener = {
  canOpenURL: async (url) => url.startsWith(appScheme) || opensOutside(url),
  async openURL(url) {
    if (url.startsWith(appScheme)) return openedURLs.tell(url);
    if (!opensOutside(url)) throw new Error(`Nothing here opens ${url}`);
    keep(localEvents.openedAddresses, url);
    if (typeof document !== 'undefined') followLink(url);
  },
  getInitialURL: async () => (initialURL ??= takeStartAddress()),
  onURL: openedURLs.add,
  openSettings: openLocalSettings,
};

const opensOutside = (url: string) => outsideSchemes.some((scheme) => url.toLowerCase().startsWith(scheme));

function followLink(url: string): void {
  const link = document.createElement('a');
  Object.assign(link, { href: url, target: '_blank', rel: 'noopener' });
  link.click();
}

/** The page's own address when it says more than where the app is. A reload shall not open it again. */
function takeStartAddress(): string | null {
  if (typeof document === 'undefined') return null;
  const { pathname, search, href } = window.location;
  if (pathname === '/' && !search) return null;
  window.history.replaceState(null, '', '/');
  return href;
}
