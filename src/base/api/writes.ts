import type { HttpError, HttpMethod } from './http';
import { whileSamePerson } from './identityEpoch';

interface Write {
  method: HttpMethod;
  /** A name for what it changes. */
  thing: string;
  /** It stands beside what was there, and takes no place. */
  isAddition: boolean;
}

/** The newest write of each thing. */
const newest = new Map<string, Write>();

/** What may have been removed, though no answer said so. */
const maybeRemoved = new Set<string>();

/** To be called when a change is asked for, before it is first sent. */
export function beginWrite(write: Write) {
  const { method, thing, isAddition } = write;
  newest.set(thing, write);

  return {
    /** Whether something newer was sent for the same thing: sent again, an older text would take its place. */
    isOvertaken(): boolean {
      const last = newest.get(thing) ?? write;
      return last !== write && !(isAddition && last.isAddition);
    },

    /** Whether a removal failed only because an earlier one was carried out. */
    isRemoved({ response }: HttpError): boolean {
      if (method !== 'delete') return false;
      if (response?.status === 404) return maybeRemoved.delete(thing);
      if (!response || response.status >= 500) maybeRemoved.add(thing);
      return false;
    },
  };
}

/** The last change of each record, until it has come to its end. */
const underWay = new Map<string, Promise<unknown>>();

/** Makes a change once all earlier ones of the same record have come to their end. A sign-out ends the waiting. */
export function inTurn<Result>(record: string, make: () => Promise<Result>): Promise<Result> {
  const change = whileSamePerson(underWay.get(record) ?? Promise.resolve()).then(make);
  const end: Promise<unknown> = change.catch(() => {}).then(() => underWay.get(record) === end && underWay.delete(record));
  underWay.set(record, end);
  return change;
}
