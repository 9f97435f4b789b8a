import { addSentryBreadcrumb, trackError } from '#/analytics/errors';
import { asyncStore } from '#/platform/asyncStore';

import { mmkvService } from '../storage/mmkvService';

/** A record that earlier versions kept. */
const LEGACY_STATE_KEY = 'persist:root';

const store = () => mmkvService.getStorage('last-used-email');

/** Outlasts a logout, so that the sign-in screens can offer the address again. */
export function updateLastRememberedEmail(email: string): void {
  store().set('last-email', email);
}

export function useLastRememberedEmail(): string | undefined {
  return store().getString('last-email');
}

/** Takes the address over from an earlier version, once per install. */
export async function hydrateEmailFromLegacyReduxStorage(): Promise<void> {
  if (store().getBoolean('processed-async-storage')) return;
  const legacyState = await asyncStore.getItem(LEGACY_STATE_KEY);
  try {
    const email = legacyState && readLegacyEmail(legacyState);
    if (email) updateLastRememberedEmail(email);
  } catch (error) {
    addSentryBreadcrumb({ type: 'error', message: 'Could not update email in legacy redux storage' });
    trackError(error);
  }
  store().set('processed-async-storage', true);
}

/** Each entry of the record may itself be written as JSON text. */
function readLegacyEmail(state: string): string | undefined {
  const { auth } = JSON.parse(state) as { auth?: unknown };
  const entry: unknown = typeof auth === 'string' ? JSON.parse(auth) : auth;
  const email = typeof entry === 'object' && entry !== null && 'lastRememberedEmail' in entry && entry.lastRememberedEmail;
  return typeof email === 'string' ? email : undefined;
}
