import { shownHeader, shownSetting } from './withoutCredentials';

test.each([
  ['RN_GOOGLE_PLACES_API_KEY', 'abc', '********'],
  ['RN_DD_CLIENT_TOKEN', 'abc', '********'],
  ['RN_TEST_PASSWORD', 'abc', '********'],
  ['RN_SENTRY_DSN', '', ''],
  ['RN_RELEASE_TYPE', 'alpha', 'alpha'],
])('the setting %s shows "%s" as "%s"', (name, value, shown) => expect(shownSetting(name, value)).toBe(shown));

test.each([
  ['x-api-key', '********'],
  ['x-cog-id-token', '********'],
  ['x-zrv-access-token', '********'],
  ['x-zrv-app-platform', 'android'],
])('the header %s is shown as "%s"', (name, shown) => expect(shownHeader(name, 'android')).toBe(shown));
