import { getQueryData, queryClient, refetchQueries, setQueryData } from './queryClient';
import type { AppQueryKeys } from './queryKeys';

/**
 * Shows what a write changes, at once: what it will do, or what it was answered. What hasn't been read yet stays so, since a
 * screen would take a made-up list for all that there is. After the write, `readBehind` brings the rest.
 */
export function showChange<Data>(queryKey: AppQueryKeys, change: (data: Data) => Data): void {
  const data = getQueryData<Data>(queryKey);
  if (data === undefined) return;
  forgetReadings(queryKey);
  setQueryData(queryKey, change(data));
}

/**
 * Reads again what a write has made outdated, behind what stands on the screen. Nobody waits for it, and when it fails the
 * answer to the write stays.
 */
export function readBehind(...queryKeys: AppQueryKeys[]): void {
  for (const queryKey of queryKeys) {
    forgetReadings(queryKey);
    void refetchQueries(queryKey);
  }
}

/** Readings under way began before the change: their answer would take it off the screen again. */
function forgetReadings(queryKey: AppQueryKeys): void {
  void queryClient.cancelQueries({ queryKey }, { silent: true });
}
