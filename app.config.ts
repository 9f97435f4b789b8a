import type { ExpoConfig } from 'expo/config';

/**
 * Settings of a build, each read from the environment variable of its name. Without any, the app talks to the demo
 * backend, whose address `src/platform/buildSettings` finds.
 */
const defaults = {
  zorvixApiUrl: '',
  RN_ZORVIX_API_KEY: '',
  RN_RELEASE_TYPE: 'production',
  RN_GIT_COMMIT_SHA: '',
  RN_APPLE_APP_ID: '',

  RN_COGNITO_REGION: '',
  RN_COGNITO_USER_POOL_ID: '',
  RN_COGNITO_CLIENT_ID: '',
  /** Host of the hosted sign-in page, without a scheme. */
  RN_COGNITO_DOMAIN: '',
  /** "USER_SRP_AUTH" or "USER_PASSWORD_AUTH". */
  RN_COGNITO_AUTH_FLOW: '',

  RN_AMPLITUDE_KEY: '',
  RN_SENTRY_DSN: '',
  RN_DD_CLIENT_TOKEN: '',
  RN_DD_APPLICATION_ID: '',
  RN_APPSFLYER_DEVKEY: '',
  RN_FACEBOOK_APP_ID: '',
  RN_FACEBOOK_CLIENT_TOKEN: '',
  RN_FIREBASE_CONFIG_FILE: '',
  RN_ITERABLE_MOBILE_SDK_API_KEY: '',
  RN_LAUNCHDARKLY_MOBKEY: '',
  RN_BRANCH_KEY: '',
  RN_GOOGLE_PLACES_API_KEY: '',
  RN_GOOGLE_MAPS_API_KEY: '',

  /** The maker's web site: legal pages and links that people share. */
  RN_WEB_SITE_URL: '',
  /** Host of the pictures that the app itself names. */
  RN_ASSET_HOST_URL: '',
  /** Host of embedded video pages. */
  RN_VIDEO_HOST_URL: 'https://www.youtube.com',

  /** Read by builds of the release type "alpha" only. */
  RN_TEST_PASSWORD: '',
  RN_TEST_EMAIL_DOMAIN: '',
};

export type BuildSettingName = keyof typeof defaults;

const settings = Object.fromEntries(
  Object.entries(defaults).map(([name, value]) => [name, process.env[name] ?? value]),
);

const config: ExpoConfig = {
  name: 'Zorvane',
  slug: 'zorvane',
  scheme: 'zorvane',
  version: '6.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  platforms: ['android', 'web'],
  android: { package: 'com.zorvane.app' },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
  extra: settings,
};

export default config;
