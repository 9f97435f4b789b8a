import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import type { ToastAction } from '#/design/toast/toastService';
import { isRecord } from '#/navigation/actions/dataDrivenAction';
import type { Errand } from '#/navigation/actions/errand';

/** The server's word is no type: what a payload holds is looked at here before a handler works with it. */

type Guards<Payload> = { [Field in keyof Payload]: (value: unknown) => value is Payload[Field] };

/** Gives a handler those fields of a payload that are what they should be. */
export function reading<Payload extends object, Result>(
  guards: Guards<Payload>,
  handle: (payload: Partial<Payload>, errand: Errand) => Result,
): (payload: unknown, errand: Errand) => Result {
  return (payload, errand) => {
    const fields: Partial<Payload> = {};
    for (const field in guards) {
      const value = isRecord(payload) ? payload[field] : undefined;
      if (guards[field](value)) fields[field] = value;
    }
    return handle(fields, errand);
  };
}

export function isPresent(value: unknown): value is unknown {
  return value !== undefined;
}

export function isText(value: unknown): value is string {
  return typeof value === 'string';
}

export function isNumber(value: unknown): value is number {
  return typeof value === 'number';
}

export function isFlag(value: unknown): value is boolean {
  return typeof value === 'boolean';
}

export function isTextList(value: unknown): value is string[] {
  return Array.isArray(value) && value.every(isText);
}

export function isRecordList(value: unknown): value is Record<string, unknown>[] {
  return Array.isArray(value) && value.every(isRecord);
}

export function isAnalyticsInfo(value: unknown): value is AnalyticsInfo {
  return isRecord(value) && isText(value.featureName) && (value.eventData === undefined || isRecord(value.eventData));
}

export function isToastAction(value: unknown): value is ToastAction {
  return isRecord(value) && isText(value.label) && (value.onPress === undefined || typeof value.onPress === 'function');
}
