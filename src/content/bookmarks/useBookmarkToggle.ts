import { trackError } from '#/analytics/errors';
import type { EventData } from '#/analytics/events';
import { readBehind } from '#/base/queries/showChange';
import type { QueryOptions } from '#/base/queries/useQuery';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { sayFailure } from '#/design/toast/sayFailure';

import { bookmarksService, type Bookmark, type BookmarkType } from './bookmarksService';
import { useBookmarksQuery } from './useBookmarks';

interface Item {
  type: BookmarkType;
  /** What is saved of it. */
  obj: Bookmark['obj'];
  isSaved: (saved: Bookmark['obj']) => boolean;
  eventData: EventData;
}

/** Whether an item is saved, and what saves or removes it. Further presses count for nothing while one is at work. */
export function useBookmarkToggle({ type, obj, isSaved, eventData }: Item, options?: QueryOptions<Bookmark[]>) {
  const { data: bookmarks, dataUpdatedAt, refetch } = useBookmarksQuery(type, options);
  const findIn = (list: Bookmark[] = []) => list.find((bookmark) => bookmark.type === type && isSaved(bookmark.obj));
  const bookmark = findIn(bookmarks);

  /** Without the list a saved item looks like any other: it would be saved twice. */
  async function isFoundSaved(): Promise<boolean> {
    try {
      return findIn((await refetch({ cancelRefetch: false, throwOnError: true })).data) !== undefined;
    } catch (error) {
      sayFailure();
      throw error;
    }
  }

  async function toggle(saved: Bookmark | undefined) {
    if (dataUpdatedAt === 0 && (await isFoundSaved())) return;
    await bookmarksService.toggleBookmark(obj, type, saved?.id, { featureName: 'Bookmarks', eventData });
    readBehind(['bookmarks', type]);
  }
  const { mutate, isPending, variables: toRemove } = useSyncMutation(toggle, { onError: trackError });
  // What the person wants shows at once.
  return { isSaved: isPending ? !toRemove : bookmark !== undefined, toggle: () => mutate(bookmark) };
}
