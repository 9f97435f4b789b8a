import Constants from 'expo-constants';

import { demoOrigin } from './demoOrigin';
import type { BuildSettings } from './types';

export { demoOrigin };

const configured = (Constants.expoConfig?.extra ?? {}) as BuildSettings;

/** Whether this build names no backend of its own and talks to the demo backend. */
export const runsAgainstDemo = !configured.zorvixApiUrl;

/** The outside services' own hosts. */
const services: Partial<BuildSettings> = {
  RN_VIDEO_HOST_URL: 'https://www.youtube.com',
  RN_DOCUMENT_VIEWER_HOST_URL: 'https://docs.google.com',
  RN_GOOGLE_PLACES_HOST_URL: 'https://maps.googleapis.com',
  RN_GOOGLE_GEOLOCATION_HOST_URL: 'https://www.googleapis.com',
  RN_TRIAL_REGISTRY_URL: 'https://clinicaltrials.gov',
  RN_MAPS_WEB_HOST: 'www.google.com',
};

const defaults: Partial<BuildSettings> = runsAgainstDemo ? { ...services, ...demoSettings(demoOrigin()) } : services;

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
    RN_CONTENT_IMAGE_HOST_URL: `${origin}/media`,
    RN_AVATAR_HOST_URL: `${origin}/people`,
    RN_VIDEO_HOST_URL: `${origin}/video`,
    RN_DOCUMENT_VIEWER_HOST_URL: `${origin}/documents`,
    ...(!configured.RN_GOOGLE_PLACES_API_KEY && {
      RN_GOOGLE_PLACES_HOST_URL: origin,
      RN_GOOGLE_GEOLOCATION_HOST_URL: origin,
    }),
    RN_SAMPLE_PDF_URL: `${origin}/site/sample.pdf`,
    RN_TEST_PIXEL_URL: `${origin}/site/tag`,
    RN_CLINICAL_OPERATIONS_EMAIL: 'records@example.com',
    RN_CLINICAL_SPECIALISTS_EMAIL: 'care@example.com',
    RN_JOURNAL_QUOTE_SOURCE: 'A. B., Oregon',
  };
}

function withValue(settings: BuildSettings): Partial<BuildSettings> {
  return Object.fromEntries(Object.entries(settings).filter(([, value]) => value));
}
