import type { HttpError, HttpMethod } from './http';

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
