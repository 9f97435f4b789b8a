import { buildSettings } from '../buildSettings';
import { withinLimit } from '../withinLimit';
import { withoutQueries } from '../withoutQueries';
import { localPerformanceMonitor } from './local';
import type { PerformanceMonitor } from './types';

const {
  RN_DD_CLIENT_TOKEN: clientToken,
  RN_DD_APPLICATION_ID: applicationId,
  RN_RELEASE_TYPE: environment,
  zorvixApiUrl: apiUrl,
} = buildSettings;

const START_LIMIT_MS = 10_000;

const datadog = () => import('@datadog/mobile-react-native');

const datadogMonitor: PerformanceMonitor = {
  async start() {
    const { CoreConfiguration, DdRum, DdSdkReactNative, PropagatorType, TrackingConsent } = await datadog();
    // The service has no setting for what it is told of requests.
    const { startResource } = DdRum;
    DdRum.startResource = (key, method, address, ...details) =>
      startResource(key, method, withoutQueries(address), ...details);
    const configuration = new CoreConfiguration(clientToken, environment, TrackingConsent.GRANTED, {
      site: 'US1',
      service: 'com.zorvane.Mobile',
      rumConfiguration: {
        applicationId,
        trackInteractions: true,
        // What is read out for a button may repeat what people have told about their health.
        useAccessibilityLabel: false,
        trackResources: true,
        trackErrors: true,
        errorEventMapper: (event) => ({ ...event, message: withoutQueries(event.message) }),
        nativeCrashReportEnabled: true,
        sessionSampleRate: environment === 'production' ? 25 : 100,
        firstPartyHosts: [
          { match: new URL(apiUrl).hostname, propagatorTypes: [PropagatorType.DATADOG, PropagatorType.TRACECONTEXT] },
        ],
      },
    });
    await withinLimit(START_LIMIT_MS, DdSdkReactNative.initialize(configuration));
  },
  async recordMeasurement(name, durationMs, attributes) {
    const { DdRum, RumActionType } = await datadog();
    const now = Date.now();
    await DdRum.startAction(RumActionType.CUSTOM, name, attributes, now - durationMs);
    await DdRum.stopAction(RumActionType.CUSTOM, name, attributes, now);
  },
  trackViews(container, nameOf) {
    void import('@datadog/mobile-react-navigation').then(({ DdRumReactNavigationTracking }) =>
      DdRumReactNavigationTracking.startTrackingViews(container, { viewNamePredicate: nameOf }),
    );
  },
};

export const performanceMonitor = clientToken && applicationId ? datadogMonitor : localPerformanceMonitor;
