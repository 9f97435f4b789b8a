import { trackError } from '#/analytics/errors';
import { fulfillWithTimeLimit, SECOND_MILLIS } from '../time';

const LONGEST_WAIT = 5 * SECOND_MILLIS;

/** Waits for what a stored change has made outdated. It fails no save, and what takes long goes on by itself. */
export async function refreshAfterSave(refreshes: Promise<unknown>[]): Promise<void> {
  const refreshed = Promise.all(refreshes.map((refresh) => refresh.catch(trackError)));
  await fulfillWithTimeLimit(LONGEST_WAIT, refreshed, null);
}
