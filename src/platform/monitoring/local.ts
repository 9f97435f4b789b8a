import { keep, localEvents } from '../localEvents';
import type { Monitoring } from './types';

let clean = <T>(data: T): T => data;

export const localMonitoring: Monitoring = {
  start(cleaner) {
    clean = cleaner;
  },
  addBreadcrumb: (breadcrumb) => keep(localEvents.breadcrumbs, clean(breadcrumb)),
  captureException(error, contexts = {}) {
    const { name, message } = error instanceof Error ? error : new Error(String(error));
    keep(localEvents.errors, clean({ name, message, contexts }));
  },
  setUser(user) {
    localEvents.reportingUser = user;
  },
  setContext() {},
  startSpan: (_name, work) => work(),
  wrapRoot: (root) => root,
  trackNavigation() {},
  crashNative() {},
};
