import { hashKey } from '@tanstack/react-query';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import type { AnalyticsInfo } from '#/analytics/viewTracking/analyticsInfo';
import { apiClient } from '#/base/api/apiClient';
import { mayHaveBeenDone } from '#/base/api/apiErrors';
import { getWithNextPage, type PagedResults } from '#/base/queries/paging';
import { invalidateQueries, refetchQueries, setQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { sayFailure } from '#/design/toast/sayFailure';
import { displayToastAsync } from '#/design/toast/toastService';

const LABELS = {
  'clinical-trials': 'Clinical Trial',
  news: 'News',
  resources: 'Resource',
  treatments: 'Treatment',
} as const;

export type BookmarkType = keyof typeof LABELS;

export const isBookmarkType = (value: unknown): value is BookmarkType =>
  typeof value === 'string' && Object.hasOwn(LABELS, value);

export interface Bookmark {
  id: number;
  type: BookmarkType;
  /** A copy of what was saved; each screen knows its own kind. */
  obj: Record<string, unknown>;
}

type ToggleInfo = Pick<AnalyticsInfo, 'featureName' | 'eventData'>;

const SCREENS: AppQueryKeys = ['screens', 'bookmarks'];

/** Keeps the saved items, on the server and in every cached list of them. */
export class BookmarksService {
  /** Saves the object when it has no id yet, else removes its bookmark. Says when that fails, and rejects. */
  async toggleBookmark(
    obj: Record<string, unknown>,
    type: BookmarkType,
    savedId?: number | null,
    { featureName, eventData }: ToggleInfo = { featureName: 'Bookmarks' },
  ): Promise<void> {
    if (!isBookmarkType(type)) return trackError('Unknown type of bookmark', { type });
    const log = (outcome: string) => logEvent(`${featureName}-${outcome}`, eventData);
    try {
      await (savedId ? this.remove(type, savedId, log) : this.save(obj, type, log));
    } catch (error) {
      // The bookmark may be stored, or removed, all the same: the lists ask again.
      void invalidateQueries(['bookmarks']);
      sayFailure();
      throw error;
    }
  }

  async getBookmarks(type?: BookmarkType): Promise<Bookmark[]> {
    const { data: body } = await apiClient.get(type ? `/bookmark?type=${type}` : '/bookmark');
    return body.data ?? [];
  }

  getBookmarksDetailComponents({ bookmarkType, next }: { bookmarkType: string; next?: string }) {
    return getWithNextPage<PagedResults<unknown>>({ urlPath: '/bookmark/screen/detail', next, queryParams: { bookmarkType } });
  }

  getBookmarkScreenListComponents({ next }: { next?: string }) {
    return getWithNextPage<PagedResults<unknown>>({ urlPath: '/bookmark/screen/list', next });
  }

  async handleBookmarkAction(bookmark: {
    bookmarkObj: Record<string, unknown>;
    bookmarkType: BookmarkType;
    saved?: number | null;
    analyticsInfo?: ToggleInfo;
  }): Promise<void> {
    await this.toggleBookmark(bookmark.bookmarkObj, bookmark.bookmarkType, bookmark.saved, bookmark.analyticsInfo);
  }

  private async save(obj: Record<string, unknown>, type: BookmarkType, log: (outcome: string) => void): Promise<void> {
    log('Save-Click');
    const saved = await this.store(obj, type);
    log('Save-Success');
    if (saved) changeCachedLists(type, (bookmarks = []) => [...bookmarks, saved]);
    await displayToastAsync(`${LABELS[type]} added to your Bookmarks.`);
    refetchQueries(SCREENS).catch(trackError);
  }

  /** Without an answer it may be stored all the same: the list tells. */
  private async store(obj: Record<string, unknown>, type: BookmarkType): Promise<Bookmark | undefined> {
    try {
      const { data: body } = await apiClient.post<{ data?: Bookmark }>('/bookmark', { type, obj });
      return body?.data;
    } catch (error) {
      const bookmarks = mayHaveBeenDone(error) ? await this.getBookmarks(type).catch(() => []) : [];
      const stored = bookmarks.find((bookmark) => hashKey([bookmark.obj]) === hashKey([obj]));
      if (!stored) throw error;
      return stored;
    }
  }

  private async remove(type: BookmarkType, savedId: number, log: (outcome: string) => void): Promise<void> {
    log('Unsave-Click');
    changeCachedLists(type, (bookmarks) => bookmarks?.filter(({ id }) => id !== savedId));
    // A negative id was given by a screen itself: the server doesn't know it.
    if (savedId > 0) {
      await apiClient.delete(`/bookmark/${savedId}`);
      log('Unsave-Success');
    }
    await displayToastAsync(`${LABELS[type]} removed from your Bookmarks.`);
    await refetchQueries(SCREENS);
  }
}

function changeCachedLists(type: BookmarkType, change: (bookmarks?: Bookmark[]) => Bookmark[] | undefined): void {
  setQueryData<Bookmark[]>(['bookmarks', type], change);
  setQueryData<Bookmark[]>(['bookmarks'], change);
}

export const bookmarksService = new BookmarksService();
