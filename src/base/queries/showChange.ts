import type { Query } from '@tanstack/react-query';

import { getQueryData, queryClient, refetchQueries, setQueryData } from './queryClient';
import type { AppQueryKeys } from './queryKeys';

/**
 * Shows what a write changes, at once: what it will do, or what it was answered. What hasn't been read yet stays so, since a
 * screen would take a made-up list for all that there is. After the write, `readBehind` brings the rest.
 */
export function showChange<Data>(queryKey: AppQueryKeys, change: (data: Data) => Data): void {
  const data = getQueryData<Data>(queryKey);
  if (data === undefined) return;
  const readNextPages = forgetReadings(queryKey);
  setQueryData(queryKey, change(data));
  readNextPages();
}

/**
 * Reads again what a write has made outdated, behind what stands on the screen. Nobody waits for it, and when it fails the
 * answer to the write stays.
 */
export function readBehind(...queryKeys: AppQueryKeys[]): void {
  for (const queryKey of queryKeys) {
    const readNextPages = forgetReadings(queryKey);
    void refetchQueries(queryKey).then(readNextPages);
  }
}

/**
 * Readings under way began before the change: their answer would take it off the screen again. Gives what goes on with the
 * next page of a list, which nobody would ask for a second time.
 */
function forgetReadings(queryKey: AppQueryKeys): () => void {
  const isGrowing = ({ state }: Query) => state.fetchStatus !== 'idle' && Boolean(state.fetchMeta?.fetchMore);
  const lists = queryClient.getQueryCache().findAll({ queryKey, predicate: isGrowing });
  const pages = lists.map((list) => ({ list, meta: list.state.fetchMeta }));
  void queryClient.cancelQueries({ queryKey }, { silent: true });
  return () => pages.forEach(({ list, meta }) => void readNextPage(list, meta));
}

async function readNextPage(list: Query, meta: Query['state']['fetchMeta']): Promise<void> {
  if (!list.isActive()) return;
  const reading = list.fetch(undefined, { meta: meta ?? undefined }).catch(() => {});
  // Where another change has begun to read the list again, this has only joined it: the page comes after that.
  const hasJoined = !list.state.fetchMeta?.fetchMore;
  await reading;
  if (hasJoined) await readNextPage(list, meta);
}
