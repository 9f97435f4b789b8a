import type { InAppBrowser } from './types';

const browser = () => import('expo-web-browser');

export const inAppBrowser: InAppBrowser = {
  async warmup() {
    const { warmUpAsync } = await browser();
    // Fails where no browser can show a page over the app.
    await warmUpAsync().catch(() => {});
  },
  async isAvailable() {
    const { browserPackages } = await (await browser()).getCustomTabsSupportingBrowsersAsync();
    return browserPackages.length > 0;
  },
  openAuth: async (url, redirectUrl) =>
    (await browser()).openAuthSessionAsync(url, redirectUrl, {
      showTitle: false,
      enableBarCollapsing: true,
      enableDefaultShareMenuItem: false,
      showInRecents: true,
      preferEphemeralSession: true,
    }),
  close,
  closeAuth: close,
};

async function close(): Promise<void> {
  await (await browser()).dismissBrowser();
}
