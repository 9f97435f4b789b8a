import { trackError } from '#/analytics/errors';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { useAppRoute } from '#/navigation/useAppRoute';

import { bookmarksService, type Bookmark } from '../bookmarks/bookmarksService';
import { useBookmarksQuery } from '../bookmarks/useBookmarks';
import type { AnonymousGenericWebViewProps } from './AnonymousGenericWebView';
import type { GenericWebViewParams } from './GenericWebView';
import { SafeGenericWebView } from './SafeGenericWebView';

interface Props extends Pick<AnonymousGenericWebViewProps, 'share' | 'testID'> {
  bookmarkType: 'resources' | 'news';
  /** Where a bookmark of this type keeps its address. */
  addressField: 'uri' | 'link';
  noAddressError: string;
}

/** The web page that the route's parameters name, with the button that keeps it among the bookmarks. */
export function BookmarkableWebPage({ bookmarkType, addressField, noAddressError, ...pageProps }: Props) {
  const { bookmarkContent, ...params } = useAppRoute<GenericWebViewParams>().params;
  const { uri, allowShare = true, allowSave = true } = params;
  const { data: bookmarks, isPending, refetch } = useBookmarksQuery(bookmarkType);
  const findIn = (list: Bookmark[] = []) => list.find(({ type, obj }) => type === bookmarkType && obj[addressField] === uri);
  const bookmark = findIn(bookmarks);

  // The bookmark button follows the stored list, which the service leaves as the backend has it.
  const { mutate: toggleBookmark } = useSyncMutation(
    async () => {
      if (!uri) return trackError(noAddressError);
      // Until the list is there, a saved page looks like any other: it would be saved twice.
      if (isPending && findIn((await refetch({ cancelRefetch: false })).data)) return;
      await bookmarksService.toggleBookmark({ [addressField]: uri, bookmarkContent }, bookmarkType, bookmark?.id || null, {
        featureName: 'Bookmarks',
        eventData: { bookmark_type: bookmarkType, uri },
      });
    },
    { onError: (error) => trackError(error) },
  );

  return (
    <SafeGenericWebView
      {...pageProps}
      {...params}
      allowShare={allowShare}
      allowSave={allowSave}
      saved={!!bookmark?.id}
      onToggleBookmark={() => toggleBookmark()}
    />
  );
}
