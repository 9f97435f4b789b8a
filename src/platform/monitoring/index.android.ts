// Loaded with the app, unlike the other services' packages: what goes wrong during the start has to be reported too.
import * as Sentry from '@sentry/react-native';

import { buildSettings } from '../buildSettings';
import { localMonitoring } from './local';
import type { Monitoring } from './types';

const { RN_SENTRY_DSN: dsn, RN_RELEASE_TYPE: environment } = buildSettings;
const isProduction = environment === 'production';

const navigation = Sentry.reactNavigationIntegration();

const sentryMonitoring: Monitoring = {
  start(clean) {
    Sentry.init({
      dsn,
      environment,
      normalizeDepth: 15,
      tracesSampleRate: isProduction ? 0.2 : 1,
      debug: !isProduction,
      enableUserInteractionTracing: !isProduction,
      tracePropagationTargets: ['127.0.0.1', 'localhost', /^\//, /^https:\/\//],
      integrations: [navigation],
      enableNdk: false,
      spotlight: true,
      beforeBreadcrumb: clean,
      beforeSend: (event) => clean(withoutFilePaths(event)),
      // The spans of a long trace are too many to pass as one.
      beforeSendTransaction: ({ spans, ...event }) => ({ ...clean(event), spans }),
      beforeSendSpan: clean,
    });
  },
  addBreadcrumb: Sentry.addBreadcrumb,
  captureException: (error, contexts) => void Sentry.captureException(error, { contexts }),
  setUser: Sentry.setUser,
  setContext: Sentry.setContext,
  startSpan: (name, work) => Sentry.startSpan({ name }, work),
  wrapRoot: Sentry.wrap,
  trackNavigation: (containerRef) => navigation.registerNavigationContainer(containerRef),
  crashNative: Sentry.nativeCrash,
};

export const monitoring = dsn ? sentryMonitoring : localMonitoring;

/** Where a file lay on the computer that built the app is nobody's business. */
function withoutFilePaths(event: Sentry.ErrorEvent): Sentry.ErrorEvent {
  for (const { stacktrace } of event.exception?.values ?? []) {
    stacktrace?.frames?.forEach((frame) => delete frame.abs_path);
  }
  return event;
}
