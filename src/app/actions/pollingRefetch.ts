import { trackError } from '#/analytics/errors';
import { identityGuard } from '#/base/api/identityEpoch';
import { refetchQueries } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';

export interface PollingRefetch {
  /** Milliseconds. */
  interval?: unknown;
  duration?: unknown;
}

/** Shorter pauses than this only load the server, and longer ones than a timer can hold would end at once. */
const MIN_PAUSE = 250;
const MAX_PAUSE = 2 ** 31 - 1;

/** Fetches queries again and again for a while. No screen ends it, a logout does. */
export function startPollingRefetch(queryKeys: AppQueryKeys, { interval, duration }: PollingRefetch): void {
  const maxCount = Math.floor(Number(duration) / Number(interval));
  if (!Number.isFinite(maxCount) || maxCount <= 0) {
    trackError('Invalid pollingRefetch duration or interval provided in payload for refetchQueries action.', {
      duration,
      interval,
      maxCount,
    });
    return;
  }
  const isSamePerson = identityGuard();
  let count = 0;
  const timer = setInterval(
    () => {
      count += 1;
      if (isSamePerson()) refetchQueries(queryKeys).catch(trackError);
      if (!isSamePerson() || count >= maxCount) clearInterval(timer);
    },
    Math.min(Math.max(Number(interval), MIN_PAUSE), MAX_PAUSE),
  );
}
