import type { Breadcrumb, ReportingUser } from './monitoring/types';

type Details = Record<string, unknown>;

/** What a build without the outside services would have sent them, newest last. */
export interface LocalEvents {
  events: { name: string; properties: Details }[];
  userId?: string;
  userProperties: Details;
  breadcrumbs: Breadcrumb[];
  errors: { name: string; message: string; contexts: Details }[];
  reportingUser?: ReportingUser | null;
  measurements: { name: string; durationMs?: number; attributes?: Details }[];
  marketingEvents: { service: 'appsFlyer' | 'facebook' | 'firebase'; name: string }[];
  messagingEvents: { name: string; data: Details }[];
  messagingEmail?: string | null;
  /** What was handed to the browser or another app. */
  openedAddresses: string[];
}

const MOST_KEPT = 1000;

/** Can be read from the browser's console and by tests as `zorvaneEvents`. */
export const localEvents: LocalEvents = {
  events: [],
  userProperties: {},
  breadcrumbs: [],
  errors: [],
  measurements: [],
  marketingEvents: [],
  messagingEvents: [],
  openedAddresses: [],
};

Object.assign(globalThis, { zorvaneEvents: localEvents });

/** Adds an entry to one of the lists and lets go of the oldest when there are very many. */
export function keep<Entry>(list: Entry[], entry: Entry): void {
  list.push(entry);
  if (list.length > MOST_KEPT) list.shift();
}
