/**
 * Stands in for the phone under the vendors' scripts. Each native module takes any call, notes it in `nativeCalls` and
 * gives the answer listed for it, if any. To be imported before the adapters.
 */
import { AppState, NativeModules } from 'react-native';
import { version as nitroVersion } from 'react-native-nitro-modules/package.json';

import { FlagStream } from './FlagStream';
import { mmkvFactory } from './mmkv';

type Members = Record<string | symbol, unknown>;
type Done = (error: unknown, result?: unknown) => void;

export const nativeCalls: [method: string, ...parameters: unknown[]][] = [];

/** What the phone keeps under its lock. */
export const secrets: Record<string, string> = {};

const answers: Record<string, (...parameters: never[]) => unknown> = {
  'ExpoCrypto.digestAsync': async () => new ArrayBuffer(32),
  'ExpoCrypto.randomUUID': () => 'uuid-1',
  'ExpoImage.prefetch': async () => true,
  'ExpoLocalAuthentication.authenticateAsync': async () => ({ success: false, error: 'user_cancel' }),
  'ExpoLocalAuthentication.hasHardwareAsync': async () => true,
  'ExpoLocalAuthentication.isEnrolledAsync': async () => true,
  'ExpoLocalization.getCalendars': () => [{ timeZone: 'Europe/Berlin' }],
  'ExpoLocalization.getLocales': () => [{ languageTag: 'de-DE', regionCode: 'DE' }],
  'ExpoSecureStore.getValueWithKeyAsync': async (name: string) => secrets[name] ?? null,
  'ExpoSecureStore.getValueWithKeySync': (name: string) => secrets[name] ?? null,
  'ExpoSecureStore.setValueWithKeyAsync': async (value: string, name: string) => void (secrets[name] = value),
  'ExpoSecureStore.setValueWithKeySync': (value: string, name: string) => void (secrets[name] = value),
  'ExpoStoreReview.isAvailableAsync': async () => true,
  'ExpoTrackingTransparency.getAdvertisingId': () => 'advertising-1',
  'ExpoWebBrowser.getCustomTabsSupportingBrowsersAsync': async () => ({ browserPackages: ['browser'] }),
  'ExpoWebBrowser.openBrowserAsync': async () => ({ type: 'cancel' }),
  'FileSystem.downloadFileAsync': async () => 'file:///cache/download',
  'FileSystemFile.base64': async () => 'QQ==',
  'NativeRNFBTurboApp.getConstants': () => ({
    NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }],
  }),
  'NotificationEmitter.addListener': () => ({ remove() {} }),
  'ReactNativeBlobUtil.getConstants': () => ({ DocumentDir: '/documents', CacheDir: '/cache' }),
  'RNAppsFlyer.getAppsFlyerUID': (done: Done) => done(null, 'install-1'),
  'RNAppsFlyer.initSdkWithPromise': async () => 'started',
  'RNC_AsyncSQLiteDBStorage.getAllKeys': (done: Done) => done(null, ['key']),
  'RNC_AsyncSQLiteDBStorage.multiGet': (keys: string[], done: Done) =>
    done(
      null,
      keys.map((key) => [key, null]),
    ),
  'RNC_AsyncSQLiteDBStorage.multiRemove': (_keys: string[], done: Done) => done(null),
  'RNC_AsyncSQLiteDBStorage.multiSet': (_entries: string[][], done: Done) => done(null),
  'RNCDatePicker.open': async () => ({ action: 'dateSetAction', timestamp: Date.UTC(2026, 4, 1), utcOffset: 0 }),
  'RNCTimePicker.open': async () => ({ action: 'timeSetAction', timestamp: Date.UTC(2026, 4, 1, 9, 30), utcOffset: 0 }),
  'RNCNetInfo.getCurrentState': async () => ({
    type: 'wifi',
    isConnected: true,
    isInternetReachable: true,
    details: {},
  }),
  'RNIterableAPI.getLastPushPayload': async () => ({ itbl: { messageId: 'push-1' } }),
  'RNIterableAPI.initializeWithApiKey': async () => true,
  'RNPermissions.check': async () => 'denied',
  'RNPermissions.checkNotifications': async () => ({ status: 'blocked', settings: {} }),
  'RNPermissions.request': async () => 'granted',
  'RNPermissions.requestNotifications': async () => ({ status: 'granted', settings: {} }),
  'ShareModule.share': async () => ({ action: 'sharedAction' }),
};

const constants: Record<string, Members> = {
  ExpoApplication: { androidId: 'device-1', applicationId: 'com.zorvane.app', nativeApplicationVersion: '6.0.0' },
  ExpoDevice: { modelName: 'Phone 1' },
  FileSystem: { cacheDirectory: 'file:///cache/' },
  // This vendor's scripts look through the module's members before they call any.
  NativeRNFBTurboAnalytics: {
    logEvent: nativeMethod('NativeRNFBTurboAnalytics.logEvent'),
    setAnalyticsCollectionEnabled: nativeMethod('NativeRNFBTurboAnalytics.setAnalyticsCollectionEnabled'),
  },
};

const serviceKeys = {
  RN_AMPLITUDE_KEY: 'amplitude-key',
  RN_APPSFLYER_DEVKEY: 'appsflyer-key',
  RN_BRANCH_KEY: 'branch-key',
  RN_DD_APPLICATION_ID: 'datadog-application',
  RN_DD_CLIENT_TOKEN: 'datadog-token',
  RN_FACEBOOK_APP_ID: 'facebook-id',
  RN_FIREBASE_CONFIG_FILE: 'google-services.json',
  RN_ITERABLE_MOBILE_SDK_API_KEY: 'iterable-key',
  RN_LAUNCHDARKLY_MOBKEY: 'launchdarkly-key',
  RN_SENTRY_DSN: 'https://key@sentry.example.com/1',
};

const modules: Record<string, Members> = {};

const nativeModule = (name: string) => (modules[name] ??= withNativeMembers(name, constants[name] ?? {}));

/** Members come into being when a script first reads them; names in capitals are constants that this phone lacks. */
function withNativeMembers(name: string, members: Members): Members {
  return new Proxy(members, {
    get(known, member) {
      const isForeign = typeof member !== 'string' || member === 'then' || /^[A-Z_]+$/.test(member);
      if (member in known || isForeign) return known[member];
      return (known[member] = /^[A-Z]/.test(member) ? nativeClass(member) : nativeMethod(`${name}.${member}`));
    },
  });
}

function nativeMethod(method: string) {
  return (...parameters: never[]) => {
    nativeCalls.push([method, ...parameters]);
    return answers[method]?.(...parameters);
  };
}

function nativeClass(name: string) {
  return function NativeObject(this: Members, uri: string) {
    return withNativeMembers(name, Object.assign(this, { uri }));
  };
}

const vendorModules = /^(RNC|RNSentry|Dd|NativeRNFB|RNFB|RNPermissions|ReactNativeBlobUtil|Amplitude)/;
const olderVendorModules =
  'FBAppEventsLogger FBSettings PCAppsFlyer RNAppsFlyer RNBranch RNBranchEventEmitter RNIterableAPI ShareModule';

for (const name of olderVendorModules.split(' ')) {
  Object.defineProperty(NativeModules, name, { value: nativeModule(name) });
}
Object.assign(globalThis, {
  __turboModuleProxy: (name: string) => (vendorModules.test(name) ? nativeModule(name) : null),
  NitroModulesProxy: {
    version: nitroVersion,
    createHybridObject: (name: string) => (name === 'MMKVFactory' ? mmkvFactory : nativeModule(name)),
  },
  XMLHttpRequest: FlagStream,
  fetch: async () => ({
    ok: true,
    status: 200,
    headers: new Map(),
    json: async () => ({ code: 200 }),
    text: async () => '',
  }),
});
AppState.currentState = 'active';
Object.assign(process.env, serviceKeys);
// The key-value stores look for it and would put a stand-in of their own in place of theirs.
delete process.env.JEST_WORKER_ID;

jest.doMock('expo-modules-core', () => ({
  ...jest.requireActual('expo-modules-core'),
  requireNativeModule: nativeModule,
  requireOptionalNativeModule: (name: string) => (name === 'ExpoObserve' ? null : nativeModule(name)),
}));
jest.doMock('expo-constants', () => ({
  __esModule: true,
  ...jest.requireActual('expo-constants'),
  default: {
    expoConfig: jest.requireActual('../../../app.config').default,
    getWebViewUserAgentAsync: async () => 'Phone browser',
  },
}));
