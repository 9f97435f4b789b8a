import { useState } from 'react';

import { readableAppVersion } from '#/base/appVersion';
import { useAsyncEffect } from '#/base/useAsyncEffect';
import { buildSettings } from '#/platform/buildSettings';
import { deviceInfo } from '#/platform/deviceInfo';

/** What the web view calls itself on the page at `uri`; undefined until the device has told its own name. */
export function useUserAgent(uri?: string): string | undefined {
  const [deviceAgent, setDeviceAgent] = useState<string>();
  useAsyncEffect(async (isCurrent) => {
    const agent = await deviceInfo.userAgent();
    if (isCurrent()) setDeviceAgent(agent);
  }, []);

  if (deviceAgent === undefined) return undefined;
  // The maker's site serves its app page to devices that don't call themselves Android.
  const agent = isOnOwnSite(uri) ? deviceAgent.replace('Android ', '') : deviceAgent;
  return `${agent} Zorvane/${readableAppVersion} (GenericWebView)`;
}

function isOnOwnSite(uri = '') {
  const site = buildSettings.RN_WEB_SITE_URL;
  return !!site && uri.startsWith(site);
}
