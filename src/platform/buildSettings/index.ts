import Constants from 'expo-constants';

import { demoOrigin } from './demoOrigin';
import type { BuildSettings } from './types';

export { demoOrigin };

const configured = (Constants.expoConfig?.extra ?? {}) as BuildSettings;

/** Whether this build names no backend of its own and talks to the demo backend. */
export const runsAgainstDemo = !configured.zorvixApiUrl;

const defaults: Partial<BuildSettings> = runsAgainstDemo
  ? demoSettings(demoOrigin())
  : { RN_VIDEO_HOST_URL: 'https://www.youtube.com', RN_DOCUMENT_VIEWER_HOST_URL: 'https://docs.google.com' };

export const buildSettings = { ...configured, ...defaults, ...withValue(configured) };

function demoSettings(origin: string): Partial<BuildSettings> {
  return {
    zorvixApiUrl: `${origin}/api`,
    RN_COGNITO_REGION: 'local',
    RN_COGNITO_USER_POOL_ID: 'local_ZorvaneDemo',
    RN_COGNITO_CLIENT_ID: 'zorvane-app',
    RN_COGNITO_ENDPOINT: `${origin}/user-pool`,
    RN_COGNITO_DOMAIN: origin.replace(/^https?:\/\//, ''),
    RN_WEB_SITE_URL: `${origin}/site`,
    RN_ASSET_HOST_URL: `${origin}/media`,
    RN_VIDEO_HOST_URL: `${origin}/video`,
    RN_DOCUMENT_VIEWER_HOST_URL: `${origin}/documents`,
  };
}

function withValue(settings: BuildSettings): Partial<BuildSettings> {
  return Object.fromEntries(Object.entries(settings).filter(([, value]) => value));
}
