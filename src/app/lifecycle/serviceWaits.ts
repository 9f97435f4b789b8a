import { amplitudeClientReady } from '#/analytics/amplitude';
import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { trackPerformanceEvent } from '#/analytics/events';
import { datadogSdkReady } from '#/analytics/performance';
import { syncBioAuthRemindersWithLegacyStorage } from '#/auth/biometrics/biometrics';
import { inAppBrowserService } from '#/auth/identity/inAppBrowserService';
import { appStatusService } from '#/base/appStatusService';
import { launchDarklyClientReady } from '#/base/flags/launchDarklyService';
import { hydrateEmailFromLegacyReduxStorage } from '#/base/session/lastRememberedEmail';
import { afterStartUp } from '#/base/signals';
import { fulfillOrThrow } from '#/base/time';
import { appErrorMessageServiceReady } from '#/design/feedback/appErrorMessage';
import { appLoadingServiceReady } from '#/design/feedback/appLoading';
import { toastServiceReady } from '#/design/toast/toastService';
import { iterableClientReady } from '#/notifications/iterableService';

/** What start-up can't do without: it waits for these before anything else. Never rejects. */
export function waitForCriticalServices(): Promise<void> {
  return measure('appLaunchCriticalServicesStep', 'At least one critical service failed to initialize', () =>
    Promise.all([
      within(2000, datadogSdkReady, 'datadog timeout'),
      appErrorMessageServiceReady,
      appLoadingServiceReady,
    ]),
  );
}

/** What start-up only starts. Never rejects. */
export function waitForBackgroundServices(): Promise<void> {
  return measure('appLaunchBackgroundServicesStep', 'At least one background service failed to initialize', () =>
    Promise.all([within(8000, amplitudeClientReady, 'amplitude timeout'), toastServiceReady, prepareDevice()]),
  );
}

/** Reports, at each re-entry, the services that are not there yet. Never rejects. */
export function waitForServices(): Promise<void> {
  const failure = 'At least one secondary SDK or service mounted with an error';
  return measure('appLaunchWaitForServicesStep', failure, async () => {
    await within(8000, datadogSdkReady, 'data dog timeout');
    await within(8000, amplitudeClientReady, 'amplitude timeout');
    await Promise.all([
      within(8000, iterableClientReady, 'iterable timeout'),
      within(15_000, launchDarklyClientReady, 'launchdarkly timeout'),
      appErrorMessageServiceReady,
      toastServiceReady,
      appLoadingServiceReady,
      prepareDevice(),
    ]);
  });
}

let preparation: Promise<unknown> | undefined;

/** Takes over what earlier releases stored and warms up what is needed soon. Once that has worked, it is done. */
function prepareDevice() {
  preparation ??= Promise.all([
    hydrateEmailFromLegacyReduxStorage(),
    syncBioAuthRemindersWithLegacyStorage(),
    appStatusService.hydrateFromLegacyReduxStorage(),
    inAppBrowserService.warmup(),
    afterStartUp().then(loadWhatComesLater),
  ]).catch((error) => {
    preparation = undefined;
    throw error;
  });
  return preparation;
}

async function loadWhatComesLater() {
  // A browser could not load it any more once it is needed.
  await import('../ConnectionErrorInterstitial');
  const { diseasesService } = await import('#/treatment/diseases/diseasesService');
  await diseasesService.hydrateDiseases();
}

function within(limit: number, ready: Promise<unknown>, label: string) {
  return fulfillOrThrow(limit, ready, label).catch((error) => trackError(error));
}

async function measure(step: string, failure: string, wait: () => Promise<unknown>) {
  const startTime = performance.now();
  try {
    await wait();
  } catch (error) {
    addSentryBreadcrumb({ message: failure });
    trackError(error);
  }
  void trackPerformanceEvent(step, performance.now() - startTime);
}
