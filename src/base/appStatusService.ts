import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { asyncStore } from '#/platform/asyncStore';
import { openKeyValueStore } from '#/platform/keyValueStore';

import { apiClient } from './api/apiClient';

const storage = openKeyValueStore('app-status');

const DISMISSED_CTAS = 'dismissed-ctas';
const VISITED_PAGES = 'visited-pages';
const HAS_READ_LEGACY_RECORD = 'processed-async-storage';
/** The one dismissal that earlier releases kept. */
const LEGACY_CTA = 'clinicalTrialMedicalRecords';

/** What this device remembers of how the app has been used. It outlasts a change of user. */
class AppStatusService {
  /** Takes over what an earlier release kept in its one big record; looks there once per install. */
  async hydrateFromLegacyReduxStorage(): Promise<void> {
    if (storage.getBoolean(HAS_READ_LEGACY_RECORD)) return;
    try {
      const record = await asyncStore.getItem('persist:root');
      const appStatus = record && JSON.parse(record).appStatus;
      if (appStatus && JSON.parse(appStatus).ctaDismissed?.includes(LEGACY_CTA)) this.dismissCTA(LEGACY_CTA);
    } catch (error) {
      trackError(error);
    }
    storage.set(HAS_READ_LEGACY_RECORD, true);
  }

  /** The app has no screen for maintenance: the API client has signed the user out. */
  setMaintenanceMode(value: boolean, message: string): void {
    addSentryBreadcrumb({
      level: 'warning',
      message: 'User attempted to set maintenance mode in a version of the app that does not have UI for maintenance mode',
      data: { value, message },
    });
  }

  dismissCTA(key: string): void {
    storage.set(DISMISSED_CTAS, JSON.stringify([...this.getDismissedCTAs(), key]));
  }

  getDismissedCTAs(): string[] {
    return readList(DISMISSED_CTAS);
  }

  trackVisitedPage(name: string): void {
    storage.set(VISITED_PAGES, JSON.stringify([...new Set([...this.getVisitedPages(), name])]));
  }

  getVisitedPages(): string[] {
    return readList(VISITED_PAGES);
  }

  /** Tells the backend that a session of the user has begun. */
  async incrementSessionCount(userId: number | null): Promise<unknown> {
    if (userId === null) return null;
    const { data } = await apiClient.put<unknown>(`/users/${userId}/incrementSessionCount`, undefined, { isRepeatable: false });
    return data;
  }
}

export const appStatusService = new AppStatusService();

function readList(key: string): string[] {
  try {
    const list: unknown = JSON.parse(storage.getString(key) ?? '[]');
    if (Array.isArray(list)) return list;
  } catch {
    // Falls through: what is no list is no use.
  }
  addSentryBreadcrumb({ type: 'error', message: `could not parse ${key} from appStatusStorage` });
  return [];
}
