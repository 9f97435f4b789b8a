import type { ComponentType } from 'react';

import { logEvent } from '#/analytics/events';
import { fieldsOf } from '#/analytics/fieldsOf';
import { withoutSecrets } from '#/analytics/withoutSecrets';
import { deviceInfo } from '#/platform/deviceInfo';
import { monitoring } from '#/platform/monitoring';
import type { Breadcrumb } from '#/platform/monitoring/types';

type Details = Record<string, unknown>;

export type ErrorContexts = Record<string, Details>;

export interface TrackErrorOptions {
  /** False for diagnostics that no user meets: the report goes out, the "Unhandled Error" event does not. */
  reportToAmplitude?: boolean;
}

monitoring.start((data) => withoutSecrets(data, { hidesQueries: true }));

/** Reports one failure, whatever was thrown. Never throws. It may extend the name and message of the error it is given. */
export function trackError(thrown: unknown, extraData?: object, { reportToAmplitude = true }: TrackErrorOptions = {}): void {
  const { error, contexts } = reportOf(thrown ?? {});
  if (isPlainRecord(thrown ?? {})) addSentryBreadcrumb({ message: error.name, data: { error: thrown ?? {} } });
  if (reportToAmplitude) logEvent('Unhandled Error', thrown);
  if (extraData) addSentryBreadcrumb({ type: 'error', message: 'ErrorInfo', data: { ...extraData } });
  captureSentryException(error, { contexts });
}

/** Leaves a mark on the trail that the next error report carries. */
export function addSentryBreadcrumb(breadcrumb: Breadcrumb): void {
  monitoring.addBreadcrumb(breadcrumb);
}

export function captureSentryException(error: unknown, { contexts }: { contexts?: ErrorContexts } = {}): void {
  monitoring.captureException(error, contexts);
}

/** Called through `setAnalyticsUserID`, which names the person to analytics too. */
export function setUserInSentry(userId: number | null, isTestUser?: boolean): void {
  monitoring.setUser(userId === null ? null : { id: String(userId), isTestUser: String(isTestUser ?? false) });
}

export async function setCustomAppContextInSentry(): Promise<void> {
  monitoring.setContext('app', { deviceUniqueId: deviceInfo.uniqueId });
}

export function trackViewsWithSentry(navigationRef: object): void {
  monitoring.trackNavigation(navigationRef);
}

/** Measures the work under this name and gives its result. */
export function startSpan<Result>({ name }: { name: string }, work: () => Promise<Result>): Promise<Result> {
  return monitoring.startSpan(name, work);
}

export function withSentryWrappedApp(App: ComponentType): ComponentType {
  return monitoring.wrapRoot(App);
}

export function causeSentryNativeCrash(): void {
  monitoring.crashNative();
}

interface Report {
  error: Error;
  contexts?: ErrorContexts;
}

/** Anything may be thrown. What is no error becomes one whose name tells what it was. */
function reportOf(thrown: unknown): Report {
  if (thrown instanceof Error) return reportOfError(thrown);
  return isPlainRecord(thrown) ? reportOfRecord(thrown) : reportOfValue(thrown);
}

function reportOfError(error: Error): Report {
  const { response, request } = fieldsOf(error);
  if (response) {
    const { status, statusText, data } = fieldsOf(response);
    const serverMessage = fieldsOf(data).message;
    const message = `[HTTP ${status}] ${serverMessage ? `${serverMessage}. ` : ''}${error.message}`.trim();
    return { error: renamed(error, `${error.name}_FromResponse`, message), contexts: { request: { status, statusText, data } } };
  }
  if (request) return { error: renamed(error, `${error.name}_WithRequest`), contexts: contextOf('request', request) };
  return { error: error.name ? error : renamed(error, 'Error_UnknownCategory') };
}

function reportOfRecord(record: Details): Report {
  const error = new Error(String(record.message ?? Object.prototype.toString.call(record)));
  return { error: renamed(error, `${record.name ?? 'Error'}_WithBadPrototype`), contexts: contextOf('error', record) };
}

function reportOfValue(value: unknown): Report {
  const { name, code, message } = fieldsOf(value);
  const isDescribed = Boolean(code ?? message);
  const text = isDescribed ? `${code ?? ''} ${message ?? ''}`.trim() : String(value);
  return {
    error: renamed(new Error(text), `${name ?? 'Error'}_NonErrorObject`),
    contexts: isDescribed || typeof value === 'string' ? undefined : contextOf('error', value),
  };
}

/** Errors of the platform can have a name and message that can't be changed; they are reported as they are. */
function renamed(error: Error, name: string, message = error.message): Error {
  try {
    error.name = name;
    error.message = message;
  } catch {
    // Their own name tells enough.
  }
  return error;
}

function contextOf(name: string, value: unknown): ErrorContexts | undefined {
  try {
    const json = JSON.stringify(withoutSecrets(value, { refuseCycles: true }));
    return json === undefined ? undefined : { [name]: { json } };
  } catch {
    return undefined;
  }
}

function isPlainRecord(value: unknown): value is Details {
  return Object.prototype.toString.call(value) === '[object Object]' && !(value instanceof Error);
}
