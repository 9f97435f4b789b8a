import { trackError } from '#/analytics/errors';
import { fulfillWithTimeLimit, SECOND_MILLIS } from '../time';

const LONGEST_WAIT = 5 * SECOND_MILLIS;

/**
 * Waits for what only the server can work out from a stored change, where the next page would show the old state. It fails
 * no save, and what takes long goes on by itself. What the app knows itself stands there at once: see `showChange`.
 */
export async function refreshAfterSave(refreshes: Promise<unknown>[]): Promise<void> {
  const refreshed = Promise.all(refreshes.map((refresh) => refresh.catch(trackError)));
  await fulfillWithTimeLimit(LONGEST_WAIT, refreshed, null);
}
