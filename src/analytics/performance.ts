import { buildSettings } from '#/platform/buildSettings';
import { performanceMonitor } from '#/platform/performanceMonitor';

export type MeasurementAttributes = Record<string, unknown>;

/** Rejects when user monitoring can't start; measurements are dropped then. */
export const datadogSdkReady = performanceMonitor.start();
datadogSdkReady.catch(() => {});

/** Records something that took this long and has just ended. Never fails. */
export async function addMeasurement(name: string, durationMs: number, attributes?: MeasurementAttributes): Promise<void> {
  try {
    await datadogSdkReady;
    await performanceMonitor.recordMeasurement(name, durationMs, {
      apiUrl: buildSettings.zorvixApiUrl,
      gitCommitSha: buildSettings.RN_GIT_COMMIT_SHA || 'local',
      ...attributes,
    });
  } catch {
    // Measurements are made at best effort: a missing one is no fault worth a report.
  }
}

export async function timerAsync<Result>(
  name: string,
  run: () => Promise<Result>,
  attributes?: MeasurementAttributes,
): Promise<Result> {
  const finish = startTimer(name, attributes);
  try {
    const result = await run();
    finish();
    return result;
  } catch (error) {
    finish({ error: true });
    throw error;
  }
}

export function timerSync<Result>(name: string, run: () => Result, attributes?: MeasurementAttributes): Result {
  const finish = startTimer(name, attributes);
  try {
    const result = run();
    finish();
    return result;
  } catch (error) {
    finish({ error: true });
    throw error;
  }
}

function startTimer(name: string, attributes?: MeasurementAttributes) {
  const startedAt = performance.now();
  return (outcome?: MeasurementAttributes) => void addMeasurement(name, performance.now() - startedAt, { ...outcome, ...attributes });
}
